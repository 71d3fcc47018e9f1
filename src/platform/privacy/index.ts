export { withdrawLocalConsents } from "./withdrawal";
