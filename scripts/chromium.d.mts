export const HOW_TO_GET_CHROMIUM: string;
/** The Chromium to test with: the setting first, then what the machine has. Throws where there is none. */
export function findChromium(): string;
/** Finds a Chromium or sets one up. */
export function ensureChromium(): string;
