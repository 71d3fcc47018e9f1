/*
 * Turns an acceptance of legal documents into rows for the backend, stamped with the current
 * public version, and reports by its result whether they were stored.
 */
import { type BackendClient, backendClient, IS_BACKEND_CONFIGURED } from "../config";
import { type LegalDocumentKey, PUBLIC_LEGAL_VERSION } from "./legalVersions";

export type LegalConsentAcceptanceMethod =
  "aphasia_registration_checkbox" | "registration_center_checkbox" | "voice-feature-confirm";

export interface LegalConsents {
  userId: string | null | undefined;
  /** Where the documents were accepted. */
  sourceApp: "aphasia" | "access-center";
  documentKeys: readonly LegalDocumentKey[];
  acceptanceMethod: LegalConsentAcceptanceMethod;
}

interface LegalAuditBackend {
  isConfigured: boolean;
  /**
   * Just the table access is required, so a caller can pass a small substitute for the whole
   * client.
   */
  client: Pick<BackendClient, "from">;
}

/** Writes one row for each document, so that the operator can show who accepted which version, when and how. */
export async function recordLegalConsents(
  { userId, sourceApp, documentKeys, acceptanceMethod }: LegalConsents,
  backend: LegalAuditBackend = { isConfigured: IS_BACKEND_CONFIGURED, client: backendClient },
): Promise<boolean> {
  // Without an account or a backend nothing is sent, and false tells the caller that no proof
  // exists.
  if (!userId || !backend.isConfigured) return false;
  // Taken once, so documents accepted together carry the same moment.
  const acceptedAt = new Date().toISOString();
  const rows = documentKeys.map((documentKey) => ({
    user_id: userId,
    source_app: sourceApp,
    document_key: documentKey,
    document_version: PUBLIC_LEGAL_VERSION,
    accepted_at: acceptedAt,
    acceptance_method: acceptanceMethod,
    page_url: globalThis.window?.location.href ?? null,
    user_agent: globalThis.navigator?.userAgent ?? null,
  }));
  // Accepting the same version again in the same app updates the existing row, its time included,
  // instead of adding a second.
  const { error } = await backend.client
    .from("user_legal_consents")
    .upsert(rows, { onConflict: "user_id,source_app,document_key,document_version" });
  // An error in the answer becomes a warning and false, so a sign-up need not fail over it.
  if (error) console.warn("[legalConsent] consent audit insert skipped:", error.message);
  return !error;
}
