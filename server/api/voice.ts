import { beginsLikeSound } from "../../src/speech/output/ttsAudio";
import { Refusal } from "../reply";
import { speak as synthesize, type Utterance } from "../voice";
import type { ApiCall } from "./endpoint";
import { passOn } from "./passOn";
import { createPatience } from "./patience";

const TIMEOUT_MS = 120_000;
const waitForVoice = createPatience();

/** The operator's voice, or this server's own when that one fails. The client keeps no clip of a stand-in. */
export async function speak(call: ApiCall, servicesOrigin: string) {
  const asked = passOn(call, servicesOrigin).then((answer) => withSound(answer, servicesOrigin));
  const answer = await waitForVoice(asked);
  if (answer) return answer;
  const { body } = await speakLocally(call);
  return { body: { ...body, isStandIn: true } };
}

/**
 * The answer with the clip itself, or null when there is none that plays. A page may not read every address, and one
 * that never answers would keep a learner waiting for the prompt.
 */
async function withSound({ status, body }: { status: number; body: unknown }, servicesOrigin: string) {
  const { audioBase64, audioUrl, ...rest } = (body ?? {}) as Record<string, unknown>;
  const given = typeof audioBase64 === "string" ? audioBase64.trim() : "";
  if (status >= 300 || !(given || audioUrl)) return null;
  const clip = given
    ? Buffer.from(given, "base64")
    : await download(new URL(String(audioUrl), servicesOrigin));
  if (!beginsLikeSound(clip)) return null;
  return { status, body: { ...rest, audioBase64: clip.toString("base64") } };
}

async function download(address: URL): Promise<Buffer> {
  const answer = await fetch(address, { signal: AbortSignal.timeout(TIMEOUT_MS) });
  return Buffer.from(await answer.arrayBuffer());
}

export async function speakLocally({ body, clips, caller }: ApiCall) {
  const text = typeof body.text === "string" ? body.text.trim() : "";
  if (text === "") throw new Refusal(400, "没有要朗读的文字");
  if (text.length > 2000) throw new Refusal(413, "文字过长，最多 2000 字");
  const utterance: Utterance = {
    text,
    language: body.languageHint === "yue" ? "yue" : "zh",
    rate: within(body.rate, 0.5, 2, 1),
    volume: within(body.volume, 0, 100, 80),
  };
  const clip = await synthesize(utterance, clips, caller);
  return { body: { audioBase64: clip.toString("base64"), provider: "local", model: "espeak-ng" } };
}

const within = (value: unknown, min: number, max: number, fallback: number) =>
  typeof value === "number" && Number.isFinite(value) ? Math.min(max, Math.max(min, value)) : fallback;
