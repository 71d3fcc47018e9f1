export * from "./recordFigures";
