import { Refusal } from "../reply";
import type { ApiCall, Endpoint } from "./endpoint";
import { passOn, SERVICES } from "./passOn";
import { writeText } from "./texts";
import { speak, speakLocally } from "./voice";

const VOICE = "/api/ai/tts";
const TEXTS = "/api/ai/text";
const LISTENING = ["/api/ai/asr", "/api/ai/pronunciation-score", "/api/embedding/embed"];

async function run(call: ApiCall) {
  if (call.path === VOICE) return call.servicesOrigin ? speak(call, call.servicesOrigin) : speakLocally(call);
  if (call.path === TEXTS) return writeText(call);
  if (call.servicesOrigin) return passOn(call, call.servicesOrigin);
  throw new Refusal(503, `${SERVICES[call.path]}尚未设置（SERVICES_ORIGIN）`);
}

export const SERVICE_ENDPOINTS: Record<string, Endpoint> = Object.fromEntries(
  Object.keys(SERVICES).map((path) => {
    const takesRecordings = LISTENING.includes(path);
    return [path, { token: "guest", takesRecordings, run } satisfies Endpoint];
  }),
);
