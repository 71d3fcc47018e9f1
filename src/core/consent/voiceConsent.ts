/*
 * Decides whether recording may start, and sees to it that an agreement reaches the backend.
 * ensureVoiceRecordingConsent answers at once from the device's record or a blocking question; the
 * writing to the backend runs behind it and never delays the answer. An agreement is stored
 * together with a queue entry under the user's key, and the entry leaves the queue after the
 * backend has accepted the row. All state lies in the store, so a later call or visit can pick up
 * what is still queued. The instance at the end connects this to the browser, the accounts and the
 * backend.
 */
import { getCurrentUser } from "../accounts";
import { backendClient, type DeviceStore, IS_BACKEND_CONFIGURED } from "../config";
import { type LegalConsents, recordLegalConsents } from "./legalAudit";
import { PUBLIC_LEGAL_VERSION } from "./legalVersions";
import {
  getSafeLocalStorage,
  readVoiceConsentPendingMap,
  readVoiceConsentRecord,
  VOICE_CONSENT_KEY,
  type VoiceRecordingConsent,
  writeVoiceConsentPendingMap,
} from "./voiceConsentStore";
import { VOICE_CONSENT_CONFIRM_TEXT } from "./voiceConsentText";

interface VoiceConsentServices {
  store(): DeviceStore | null;
  currentUser(): { id?: string; username?: string } | null;
  /** Shows the platform's blocking question; null where there is nobody to ask. */
  confirm: ((text: string) => boolean) | null;
  isBackendConfigured: boolean;
  sessionUserId(): Promise<string | null>;
  record(consents: LegalConsents): Promise<boolean>;
}

export function createVoiceConsent(services: VoiceConsentServices) {
  const getVoiceConsentUserKey = (): string | null => {
    const user = services.currentUser();
    // An empty id falls through to the user name; null stands for a guest.
    return user?.id || user?.username || null;
  };

  // A guest's record holds null and matches a guest's key, while a missing record gives undefined,
  // which equals neither null nor a name. A guest's agreement therefore does not carry over to an
  // account.
  const hasVoiceRecordingConsent = (): boolean =>
    readVoiceConsentRecord(services.store())?.userId === getVoiceConsentUserKey();

  /** Writes a queued agreement once its user is signed in. False leaves it queued for the next attempt. */
  async function syncVoiceConsentAudit(): Promise<boolean> {
    const store = services.store();
    const userKey = getVoiceConsentUserKey();
    // Nothing queued counts as success, so callers can repeat this freely.
    if (!userKey || !readVoiceConsentPendingMap(store)[userKey]) return true;
    if (!services.isBackendConfigured) return false;
    try {
      const userId = await services.sessionUserId();
      // The row is written under the session's account, so it must be the one that agreed on this
      // device.
      if (userId !== userKey) return false;
      const isRecorded = await services.record({
        userId,
        sourceApp: "aphasia",
        documentKeys: ["voice-consent"],
        acceptanceMethod: "voice-feature-confirm",
      });
      if (isRecorded) {
        // Read again: another user may have agreed while the row was on its way.
        const { [userKey]: _written, ...others } = readVoiceConsentPendingMap(store);
        // Reached after a confirmed write only; a refusal or an exception leaves the entry for
        // another attempt.
        writeVoiceConsentPendingMap(store, others);
      }
      return isRecorded;
    } catch (error) {
      console.warn("[voiceConsent] consent audit sync deferred:", error);
      return false;
    }
  }

  async function requestVoiceConsentAudit(): Promise<boolean> {
    if (!services.isBackendConfigured || !hasVoiceRecordingConsent()) return false;
    try {
      const userId = await services.sessionUserId();
      // Both are checked again because the user may have changed or signed out while the session
      // was being read.
      if (!userId || userId !== getVoiceConsentUserKey() || !hasVoiceRecordingConsent()) return false;
      return await syncVoiceConsentAudit();
    } catch (error) {
      console.warn("[voiceConsent] consent audit queue deferred:", error);
      return false;
    }
  }

  // Stores the record first and the queue entry second. If the first write throws, nothing is
  // queued either.
  function remember(store: DeviceStore | null, userId: string | null): void {
    try {
      const consent: VoiceRecordingConsent = { version: PUBLIC_LEGAL_VERSION, userId };
      store?.setItem(VOICE_CONSENT_KEY, JSON.stringify(consent));
      // A guest has no account under which a row could be written.
      if (userId === null) return;
      const pending = readVoiceConsentPendingMap(store);
      // Entries of other users on the same device are kept.
      writeVoiceConsentPendingMap(store, { ...pending, [userId]: PUBLIC_LEGAL_VERSION });
    } catch {
      // A full store must not keep somebody who agreed from recording; the question comes again next time.
    }
  }

  /** The one gate before any microphone: true when recording may start. */
  function ensureVoiceRecordingConsent(): boolean {
    // Comes before the stored record is looked at: where nobody can be asked, even an earlier
    // agreement does not open the gate.
    if (!services.confirm) return false;
    if (hasVoiceRecordingConsent()) {
      // Gives an agreement that is still queued another attempt, without making the recording wait
      // for the network.
      void syncVoiceConsentAudit();
      return true;
    }
    if (!services.confirm(VOICE_CONSENT_CONFIRM_TEXT)) return false;
    // Must precede the request below, which gives up unless it finds the agreement in the store.
    remember(services.store(), getVoiceConsentUserKey());
    void requestVoiceConsentAudit();
    return true;
  }

  return {
    getVoiceConsentUserKey,
    hasVoiceRecordingConsent,
    syncVoiceConsentAudit,
    requestVoiceConsentAudit,
    ensureVoiceRecordingConsent,
  };
}

export const {
  getVoiceConsentUserKey,
  hasVoiceRecordingConsent,
  syncVoiceConsentAudit,
  requestVoiceConsentAudit,
  ensureVoiceRecordingConsent,
} = createVoiceConsent({
  store: getSafeLocalStorage,
  currentUser: () => getCurrentUser(),
  // A getter, so the window is looked up at each use and not while this module loads; without a
  // window the gate stays shut.
  get confirm() {
    return globalThis.window ? (text: string) => window.confirm(text) : null;
  },
  isBackendConfigured: IS_BACKEND_CONFIGURED,
  // No session gives null, which matches no user key, so a queued agreement stays where it is.
  sessionUserId: async () => (await backendClient.auth.getSession()).data.session?.user.id ?? null,
  record: (consents) => recordLegalConsents(consents),
});

/** The three boxes that every sign-up form shows. */
export function allLegalConsentsAccepted(boxes: {
  serviceAgreementAccepted: boolean;
  privacyPolicyAccepted: boolean;
  sensitiveInfoAccepted: boolean;
}): boolean {
  return boxes.serviceAgreementAccepted && boxes.privacyPolicyAccepted && boxes.sensitiveInfoAccepted;
}
