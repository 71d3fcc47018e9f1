import { Refusal } from "../reply";
import type { RecordingCall } from "./endpoint";

const TIMEOUT_MS = 120_000;

/** The operator's outside services, and what to call each one when it isn't set up. */
export const SERVICES: Record<string, string> = {
  "/api/ai/text": "AI 文本服务",
  "/api/ai/tts": "语音合成服务",
  "/api/ai/asr": "语音识别服务",
  "/api/ai/pronunciation-score": "发音评分服务",
  "/api/embedding/embed": "声音特征服务",
};

/** The answer of the operator's service to this call. */
export async function passOn({ path, sent, signal }: RecordingCall, servicesOrigin: string) {
  let answer: Response;
  let content: string;
  try {
    answer = await fetch(servicesOrigin + path, {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: new Uint8Array(sent),
      // Nobody pays for what a page has given up.
      signal: AbortSignal.any([signal, AbortSignal.timeout(TIMEOUT_MS)]),
    });
    content = await answer.text();
  } catch {
    throw new Refusal(502, `${SERVICES[path]}暂时无法连接，请稍后重试`);
  }
  try {
    // To the client a 404 would mean that this endpoint doesn't exist.
    return { status: answer.status === 404 ? 502 : answer.status, body: JSON.parse(content) as unknown };
  } catch {
    throw new Refusal(
      answer.ok || answer.status === 404 ? 502 : answer.status,
      `${SERVICES[path]}返回了无效的内容`,
    );
  }
}
