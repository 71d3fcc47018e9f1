/*
 * Lists three legal documents as links, each with its key, a label and a path ending in that key.
 */
import type { LegalDocumentKey } from "../consent";

export type LegalLink = { key: LegalDocumentKey; label: string; href: string };

export const LEGAL_LINKS: readonly LegalLink[] = [
  { key: "terms", label: "用户协议", href: "/legal/terms" },
  { key: "privacy", label: "隐私政策", href: "/legal/privacy" },
  { key: "contact", label: "联系我们", href: "/legal/contact" },
];
