/*
 * Puts the paths of the text, speech and voice services together with what answers them. Texts,
 * voice and listening have code of their own, while scoring and embedding are passed on to the
 * operator or refused with 503.
 */
import { Refusal } from "../reply";
import type { Answer, ApiCall, Endpoint, RecordingCall } from "./endpoint";
import { listen } from "./listening";
import { passOn, SERVICES } from "./passOn";
import { REFUSAL_ENDPOINT, writeText } from "./texts";
import { speak, speakLocally } from "./voice";

async function pass(call: RecordingCall) {
  // Handed over as an argument of its own, since here it is known not to be null.
  if (call.servicesOrigin) return passOn(call, call.servicesOrigin);
  throw new Refusal(503, `${SERVICES[call.path]}尚未设置（SERVICES_ORIGIN）`);
}

const listening = (run: (call: RecordingCall) => Promise<Answer>): Endpoint => ({
  token: "guest",
  takesRecordings: true,
  run,
});

export const SERVICE_ENDPOINTS: Record<string, Endpoint> = {
  "/api/ai/text": { token: "guest", run: writeText },
  "/api/ai/text-refusal": REFUSAL_ENDPOINT,
  "/api/ai/tts": {
    token: "guest",
    run: async (call: ApiCall) =>
      call.servicesOrigin ? speak(call, call.servicesOrigin) : speakLocally(call),
  },
  "/api/ai/asr": listening(listen),
  "/api/ai/pronunciation-score": listening(pass),
  "/api/embedding/embed": listening(pass),
};
