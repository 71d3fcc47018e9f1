/** What the AI is given at a time: a text, or a picture as Base64. */
export type DocumentPart = { text: string } | { data: string; mimeType: string };
/** `isCut`: it goes on behind these parts. */
export type ReadDocument = { parts: readonly DocumentPart[]; isCut?: boolean };
