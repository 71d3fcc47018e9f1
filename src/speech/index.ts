export * from "./ai";
export * from "./output";
export * from "./recognition";
export * from "./recorder";
export * from "./samples";
export * from "./standard";
