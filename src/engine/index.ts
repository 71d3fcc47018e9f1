export * from "./rules";
export * from "./screens";
export * from "./session";
export type * from "./types";
