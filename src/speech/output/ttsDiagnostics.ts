/** One step on the way from a text to sound; support reads the last of them from the page. */
export interface TtsDiagnosticEvent {
  at: string;
  event: string;
  detail: Record<string, unknown>;
}

export type ReportTtsDiagnostic = (event: string, detail?: Record<string, unknown>) => void;

const KEPT_EVENTS = 80;

export const reportTtsDiagnostic: ReportTtsDiagnostic = (event, detail = {}) => {
  console.info(`[tts] ${event}`, detail);
  const page = globalThis.window as
    | (Window & { __APHASIA_TTS_DEBUG_EVENTS__?: TtsDiagnosticEvent[] })
    | undefined;
  if (!page) return;
  try {
    const entry: TtsDiagnosticEvent = { at: new Date().toISOString(), event, detail };
    page.__APHASIA_TTS_DEBUG_EVENTS__ = [...(page.__APHASIA_TTS_DEBUG_EVENTS__ ?? []), entry].slice(
      -KEPT_EVENTS,
    );
    page.dispatchEvent(new CustomEvent("aphasia:tts-diagnostic", { detail: entry }));
  } catch {
    // Diagnostics never disturb the speech they describe.
  }
};

export const reasonOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
