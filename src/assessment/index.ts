export { findArea } from "./home/findArea";
export { addDays, getDayIndex } from "./plan/dates";
export { toPlanRow } from "./plan/planRows";
export { findGameId } from "./trainingCatalogue";
export * from "./trainingPlanService";
