/*
 * Sorts a chosen file into one of three kinds and turns it into the parts the AI is given; the
 * kind picks the reader, so a caller settles it first.
 */
import { type ReadDocument, toPicture } from "./documentParts";
import { extractDocxText } from "./docxText";
import { downscaleImageToDataUrl } from "./photo";

export type DocumentKind = "word" | "pdf" | "image";

export function getDocumentKind({ name, type }: File): DocumentKind | null {
  // Word goes by the ending of the name alone, in lower case, before the browser's type is looked
  // at.
  if (name.endsWith(".docx")) return "word";
  if (type === "application/pdf") return "pdf";
  return type.startsWith("image/") ? "image" : null;
}

const READERS: Record<DocumentKind, (file: File) => Promise<ReadDocument>> = {
  async word(file) {
    const text = await extractDocxText(file);
    if (!text) throw new Error("The Word document holds no text.");
    return { parts: [{ text }] };
  },
  // Few people bring a PDF, and what reads them is large.
  pdf: async (file) => (await import("./pdf/readPdf")).readPdf(file),
  image: async (file) => ({ parts: [toPicture(await downscaleImageToDataUrl(file))] }),
};

export const readDocument = (file: File, kind: DocumentKind): Promise<ReadDocument> => READERS[kind](file);
