/** What the AI is given at a time: a text, or a picture as Base64. */
export type DocumentPart = { text: string } | { data: string; mimeType: string };

/** Of the data URL of a JPEG. */
export const toPicture = (dataUrl: string): DocumentPart => ({
  data: dataUrl.slice(dataUrl.indexOf(",") + 1),
  mimeType: "image/jpeg",
});

/** `isCut`: it goes on behind these parts. */
export type ReadDocument = { parts: readonly DocumentPart[]; isCut?: boolean };
