export {
  type LegalConsentAcceptanceMethod,
  type LegalConsents,
  recordLegalConsents,
} from "./legalAudit";
export { APP_LEGAL_VERSION, type LegalDocumentKey, PUBLIC_LEGAL_VERSION } from "./legalVersions";
export {
  allLegalConsentsAccepted,
  ensureVoiceRecordingConsent,
  getVoiceConsentUserKey,
  hasVoiceRecordingConsent,
  requestVoiceConsentAudit,
  syncVoiceConsentAudit,
} from "./voiceConsent";
export {
  getSafeLocalStorage,
  readVoiceConsentPendingMap,
  readVoiceConsentRecord,
  VOICE_CONSENT_KEY,
  VOICE_CONSENT_PENDING_KEY,
  type VoiceConsentPendingSyncMap,
  type VoiceRecordingConsent,
  writeVoiceConsentPendingMap,
} from "./voiceConsentStore";
