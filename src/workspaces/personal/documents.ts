import { readAsDataUrl } from "@/core";
import { extractDocxText } from "./docxText";
import { downscaleImageToDataUrl } from "./photo";

export type DocumentKind = "word" | "pdf" | "image";

/** What the AI is given: the text of a Word document, or the picture or PDF itself as Base64. */
export type ReadDocument = { text: string } | { data: string; mimeType: string };

export function getDocumentKind({ name, type }: File): DocumentKind | null {
  if (name.endsWith(".docx")) return "word";
  if (type === "application/pdf") return "pdf";
  return type.startsWith("image/") ? "image" : null;
}

const toBase64 = (dataUrl: string): string => dataUrl.slice(dataUrl.indexOf(",") + 1);

const READERS: Record<DocumentKind, (file: File) => Promise<ReadDocument>> = {
  async word(file) {
    const text = await extractDocxText(file);
    if (!text) throw new Error("The Word document holds no text.");
    return { text };
  },
  pdf: async (file) => ({ data: toBase64(await readAsDataUrl(file)), mimeType: "application/pdf" }),
  image: async (file) => ({ data: toBase64(await downscaleImageToDataUrl(file)), mimeType: "image/jpeg" }),
};

export const readDocument = (file: File, kind: DocumentKind): Promise<ReadDocument> => READERS[kind](file);
