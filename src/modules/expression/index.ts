export { NAMING_HINTS, NAMING_LEVELS, pickNamingItemIds } from "./naming";
