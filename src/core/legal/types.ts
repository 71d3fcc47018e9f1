/*
 * Gives the shape of a legal document: a title, a date and sections of plain paragraphs.
 */
import type { LegalDocumentKey } from "../consent/legalVersions";

/**
 * The contact details, for one, have no heading.
 */
export type LegalDocumentSection = { heading?: string; body: readonly string[] };

export type LegalDocument = {
  key: LegalDocumentKey;
  title: string;
  /** The date of the text. */
  updatedAt: string;
  sections: readonly LegalDocumentSection[];
};
