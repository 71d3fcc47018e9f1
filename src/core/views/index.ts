export * from "./views";
export { cancelViewTimers, startViewTimer } from "./viewTimers";
