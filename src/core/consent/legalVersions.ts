/** Version of the public legal texts. Raising it asks everybody for voice consent again. */
export const PUBLIC_LEGAL_VERSION = "2026-09-14-v3";

/** Version of the appendix that the phone application shows at its first start. */
export const APP_LEGAL_VERSION = "2026-10-20-v1";

export type LegalDocumentKey =
  "terms" | "privacy" | "non-medical" | "sensitive-info" | "voice-consent" | "ai-disclaimer" | "contact";
