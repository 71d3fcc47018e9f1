export type * from "./cloudTypes";
