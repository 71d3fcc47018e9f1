export * from "./approved";
export * from "./concepts";
export * from "./generator";
export * from "./shuffle";
