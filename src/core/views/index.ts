export { askBeforeLeaving, createPageHold, mayLeaveView } from "./leaving";
export { countSteps, leaveAllSteps, leaveStep, openStep, subscribeToSteps } from "./steps";
export {
  AI_NOTICE_VIEWS,
  GUEST_ALLOWED_VIEWS,
  getRoleHomeView,
  isFamilyAllowedView,
  isGuestAllowedView,
  isOnlineView,
  isPractisingIn,
  isTrainingView,
  VIEW_IDS,
  type ViewState,
} from "./views";
export { cancelViewTimers, startViewTimer } from "./viewTimers";
