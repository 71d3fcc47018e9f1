export { askBeforeLeaving, createPageHold, mayLeaveView } from "./leaving";
export * from "./views";
export { cancelViewTimers, startViewTimer } from "./viewTimers";
