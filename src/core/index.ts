export * from "./accounts";
export * from "./config";
export * from "./consent";
export * from "./language";
export * from "./records";
export * from "./roles";
export * from "./trainings";
export * from "./views";
