export * from "./directory";
export * from "./familyCodes";
export * from "./passwordResets";
export * from "./relations";
export * from "./roleRecords";
export type * from "./types";
export { USER_ROLES } from "./types";
