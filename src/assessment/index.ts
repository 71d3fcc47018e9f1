export { findArea } from "./home/findArea";
export { toPlanRow } from "./plan/planRows";
export { findGameId } from "./trainingCatalogue";
export * from "./trainingPlanService";
