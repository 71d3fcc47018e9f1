/** Every stored consent names this version; raising it asks for consent again. */
export const PUBLIC_LEGAL_VERSION = "2026-09-14-v3";
