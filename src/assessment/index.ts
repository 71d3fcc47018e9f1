export { findArea } from "./home/findArea";
export { addDays, getDayIndex } from "./plan/dates";
export { toPlanRow } from "./plan/planRows";
export { renewSummary } from "./reports/unjudged";
export { findGameId } from "./trainingCatalogue";
export {
  AVAILABLE_TRAININGS,
  getPlanDayLabel,
  getWeekStart,
  makeLearnerPlan,
  PLAN_DAYS,
  type PlanApprovalStatus,
  type PlanTask,
  readLearnerPlan,
  returnPlan,
  storePlanReview,
  toLocalDate,
  type WeeklyPlan,
} from "./trainingPlanService";
