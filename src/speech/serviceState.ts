/** So long one recording may take: the page waits no longer for its words, and the server works on it no longer. */
export const LISTENING_MS = 20_000;

/** What the server can do right now, as `/api/ai/state` answers it. */
export interface ServiceState {
  /** "coming": the model that understands speech is still being fetched. */
  speech: "ready" | "coming" | "none";
  /** How far that model is, from 0 to 100; only while it is coming. */
  percent?: number;
  /** Whether anything scores pronunciation. */
  scores: boolean;
  /** Whether a model writes and judges texts. */
  texts: boolean;
}
