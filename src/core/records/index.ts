export { getAdaptiveLevel, setAdaptiveLevel } from "./adaptiveLevels";
export * from "./personalRecords";
export * from "./trainingHistory";
export type * from "./types";
