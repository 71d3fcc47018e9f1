export * from "./numerals";
export * from "./romanization";
export * from "./script";
export * from "./similarity";
