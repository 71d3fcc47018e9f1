export { findArea } from "./home/findArea";
export { findGameId } from "./trainingCatalogue";
export * from "./trainingPlanService";
