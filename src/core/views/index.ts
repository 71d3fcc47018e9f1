export { askBeforeLeaving, mayLeaveView } from "./leaving";
export * from "./views";
export { cancelViewTimers, startViewTimer } from "./viewTimers";
