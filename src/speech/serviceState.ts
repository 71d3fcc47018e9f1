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
