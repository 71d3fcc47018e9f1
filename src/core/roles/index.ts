export type * from "./types";
export { USER_ROLES } from "./types";
