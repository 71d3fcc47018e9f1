import type { ServiceState } from "../../src/speech/serviceState";
import type { ApiContext, Endpoint } from "./endpoint";

export type SpeechState = Pick<ServiceState, "speech" | "percent">;

/** What the page may count on, so that it sends no recording to nobody. */
const describe = ({ servicesOrigin, texts }: ApiContext, own: SpeechState): ServiceState => ({
  ...(servicesOrigin ? { speech: "ready" } : own),
  scores: servicesOrigin !== null,
  texts: servicesOrigin !== null || texts !== null,
});

/** `getSpeech`: how far this server itself is with understanding speech. */
export const stateEndpoint = (getSpeech: () => SpeechState): Endpoint => ({
  method: "GET",
  token: "guest",
  run: async (call) => ({ body: describe(call, getSpeech()) }),
});
