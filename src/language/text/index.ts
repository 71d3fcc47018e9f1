export * from "./numerals";
export * from "./punctuation";
export * from "./romanization";
export * from "./script";
export * from "./scripts";
export * from "./similarity";
