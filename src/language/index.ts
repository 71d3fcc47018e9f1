export * from "./dialect";
export * from "./lexicon";
export * from "./matching";
export * from "./taxonomy";
export * from "./text";
