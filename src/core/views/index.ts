export { askBeforeLeaving, createPageHold, isPageHeld, mayLeaveView } from "./leaving";
export { isPractisingIn, practiseInRoom } from "./practising";
export { countSteps, leaveAllSteps, leaveStep, subscribeToSteps } from "./steps";
export {
  AI_NOTICE_VIEWS,
  GUEST_ALLOWED_VIEWS,
  getRoleHomeView,
  isFamilyAllowedView,
  isGuestAllowedView,
  isOnlineView,
  isPracticeView,
  isTrainingView,
  VIEW_IDS,
  type ViewState,
} from "./views";
export { cancelViewTimers, startViewTimer } from "./viewTimers";
