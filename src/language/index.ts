export * from "./dialect";
export * from "./lexicon";
export * from "./matching";
