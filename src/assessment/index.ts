export * from "./trainingPlanService";
