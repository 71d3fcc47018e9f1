export { buildWritingSessionItems } from "./sessionItems";
export type { WritingSessionItem, WritingTrainingType } from "./types";
