export { insertCalibrationAnchors } from "./anchors";
export * from "./cloudBridge";
export type * from "./cloudTypes";
export { createGEFSession, type GEFSessionOptions } from "./createGEFSession";
export {
  clearGEFEvents,
  createGEFSessionId,
  GEF_SNAPSHOT_KEY_PREFIX,
  getGEFEvents,
  logGEFEvent,
} from "./eventLog";
export { GEFSessionRunner, type GEFSessionRunnerProps } from "./GEFSessionRunner";
export { useIsItemHeard } from "./heardItem";
export { useIsPaused } from "./pause";
export {
  cleanupAnchorFlags,
  hasAnchorDoneToday,
  isResearchMode,
  markAnchorDoneToday,
  setResearchMode,
} from "./researchMode";
export type { GEFSessionServices } from "./services";
export {
  computeIntegrityHash,
  finalizeGEFSession,
  GEF_SESSIONS_LIMIT,
  GEF_SESSIONS_STORAGE_KEY,
  openGEFSession,
  recordGEFAdaptiveDecision,
  recordGEFItemResult,
  saveGEFSessionRecord,
} from "./sessionRecords";
export type * from "./sessionState";
export { useGEFSession } from "./useGEFSession";
