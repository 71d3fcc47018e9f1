export { NAMING_HINTS } from "./hints";
export { NAMING_LEVELS } from "./levels";
export { NamingAnswerView } from "./NamingAnswerView";
export { createNamingSession, pickNamingItemIds } from "./session";
