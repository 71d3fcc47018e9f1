export { mapRemoteTrainingCommand, selectLatestRemoteEvent } from "./cloudBridge";
export type {
  CloudRole,
  CloudRoomContext,
  CloudRoomEvent,
  CloudRoomEventType,
  CloudSession,
} from "./cloudTypes";
export { createGEFSessionId, logGEFEvent } from "./eventLog";
export { GEFSessionRunner } from "./GEFSessionRunner";
export { useIsItemHeard, useSpokenHint } from "./heardItem";
export { useIsPaused } from "./pause";
export { isResearchMode, setResearchMode } from "./researchMode";
