/*
 * Puts titles and a date on the sections written by the neighbouring modules and gathers them in
 * one table by key. The table for the build's own settings is made once on import, and
 * `getLegalDocument` looks documents up in it. Other settings need a call of
 * `createLegalDocuments`.
 */
import type { LegalDocumentKey } from "../consent/legalVersions";
import {
  aiDisclaimerSections,
  contactSections,
  NON_MEDICAL_SECTIONS,
  SENSITIVE_INFO_SECTIONS,
  voiceConsentSections,
} from "./notices";
import { BUILD_ENVIRONMENT } from "./operator";
import { privacySections } from "./privacy";
import { type LegalSettings, readLegalSettings } from "./settings";
import { termsSections } from "./terms";
import type { LegalDocument, LegalDocumentSection } from "./types";

/**
 * Shared by all the documents, so changing it gives each of them a new date.
 */
const UPDATED_AT = "2026-09-14";

/**
 * The `Record` return type makes the compiler demand a document for each key.
 */
export function createLegalDocuments(settings: LegalSettings): Record<LegalDocumentKey, LegalDocument> {
  const { name } = settings.product;
  const write = (
    key: LegalDocumentKey,
    title: string,
    sections: readonly LegalDocumentSection[],
  ): LegalDocument => ({ key, title, updatedAt: UPDATED_AT, sections });
  return {
    terms: write("terms", `${name}用户协议`, termsSections(settings)),
    privacy: write("privacy", `${name}隐私政策`, privacySections(settings)),
    "non-medical": write("non-medical", "非医疗用途说明", NON_MEDICAL_SECTIONS),
    "sensitive-info": write("sensitive-info", "敏感个人信息处理授权", SENSITIVE_INFO_SECTIONS),
    "voice-consent": write("voice-consent", "麦克风与语音数据授权", voiceConsentSections(settings)),
    "ai-disclaimer": write("ai-disclaimer", "AI 生成内容说明", aiDisclaimerSections(settings)),
    contact: write("contact", "联系我们", contactSections(settings)),
  };
}

export const LEGAL_DOCUMENTS: Readonly<Record<LegalDocumentKey, LegalDocument>> =
  /* @__PURE__ */ createLegalDocuments(/* @__PURE__ */ readLegalSettings(BUILD_ENVIRONMENT));

/** The document of a key, with or without slashes around it; anything else gives the user agreement. */
export function getLegalDocument(key = ""): LegalDocument {
  // "/privacy/" becomes "privacy", while "/legal/privacy" becomes "legal/privacy", which is no key
  // and so gives the terms.
  const name = key.replace(/^\/+|\/+$/g, "");
  // `in` or a plain lookup would also find inherited names such as "toString"; the own-property
  // test keeps the cast below true.
  return Object.hasOwn(LEGAL_DOCUMENTS, name)
    ? LEGAL_DOCUMENTS[name as LegalDocumentKey]
    : LEGAL_DOCUMENTS.terms;
}
