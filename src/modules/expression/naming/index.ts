export { NAMING_HINTS, type NamingHintKey } from "./hints";
export { NAMING_LEVELS, type NamingLevel } from "./levels";
export { NamingAnswerView } from "./NamingAnswerView";
export { createNamingSession, NAMING_TITLE, pickNamingItemIds } from "./session";
