export * from "./adaptiveLevels";
export * from "./personalRecords";
export * from "./trainingHistory";
export type * from "./types";
