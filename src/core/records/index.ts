export * from "./adaptiveLevels";
export { type LearnerRecords, readLearnerRecords } from "./learnerRecords";
export { createOutbox } from "./outbox";
export * from "./personalRecords";
export { tickPlansWith } from "./planTick";
export * from "./trainingHistory";
export type * from "./types";
