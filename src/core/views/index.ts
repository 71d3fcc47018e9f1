export { cancelViewTimers, startViewTimer } from "./viewTimers";
export * from "./views";
