import { Refusal } from "../reply";
import type { ApiCall, Endpoint, RecordingCall } from "./endpoint";
import { passOn, SERVICES } from "./passOn";
import { speak, speakLocally } from "./voice";

async function pass(call: RecordingCall) {
  if (call.servicesOrigin) return passOn(call, call.servicesOrigin);
  throw new Refusal(503, `${SERVICES[call.path]}尚未设置（SERVICES_ORIGIN）`);
}

const takesRecording: Endpoint = { token: "guest", takesRecordings: true, run: pass };

export const SERVICE_ENDPOINTS: Record<string, Endpoint> = {
  "/api/ai/text": { token: "guest", run: pass },
  "/api/ai/tts": {
    token: "guest",
    run: async (call: ApiCall) =>
      call.servicesOrigin ? speak(call, call.servicesOrigin) : speakLocally(call),
  },
  "/api/ai/asr": takesRecording,
  "/api/ai/pronunciation-score": takesRecording,
  "/api/embedding/embed": takesRecording,
};
