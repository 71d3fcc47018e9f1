import { errorMessage, fetchFromApi, getApiAuthHeaders } from "@/core";
import { bytesToBase64, encodeWav, type ServiceState } from "@/speech";

/** Asks one of the operator's endpoints; without a body it only reads. */
export type AskApi = (path: string, body?: object) => Promise<Response>;

export const askApi: AskApi = async (path, body) =>
  fetchFromApi(path, {
    method: body ? "POST" : "GET",
    headers: await getApiAuthHeaders({ "Content-Type": "application/json" }),
    body: body && JSON.stringify(body),
    // As long as a learner would wait.
    signal: AbortSignal.timeout(20_000),
  });

const toSilence = async () => {
  const sound = encodeWav(new Float32Array(16_000), 16_000);
  return bytesToBase64(new Uint8Array(await sound.arrayBuffer()));
};

/** Whether somebody understands speech and writes texts: each is tried, since a wrong key shows only then. */
export async function checkServices(ask: AskApi, now: () => number): Promise<string[]> {
  const attempt = async (label: string, path: string, body: object) => {
    const startedAt = now();
    try {
      const response = await ask(path, body);
      if (response.ok) return `[${label}] 可用 (${Math.round(now() - startedAt)}ms)`;
      const reply = (await response.json().catch(() => null)) as { error?: unknown } | null;
      return `[${label}] 失败! ${response.status} ${typeof reply?.error === "string" ? reply.error : ""}`.trim();
    } catch (error) {
      return `[${label}] 失败! ${errorMessage(error, String(error))}`;
    }
  };
  // A backend that doesn't tell what it has is simply tried.
  const known: Partial<ServiceState> = await ask("/api/ai/state")
    .then((response) => (response.ok ? response.json() : {}))
    .catch(() => ({}));
  const { speech = "ready", percent = 0, scores, texts = true } = known;
  /** What the text service has said last beside a refusal, whoever was refused. */
  const readRefusal = async (): Promise<string[]> => {
    const refusal: { at: number; words?: string } | null = await ask("/api/ai/text-refusal")
      .then((response) => response.json())
      .catch(() => null);
    if (!refusal?.words) return [];
    return [`  最近一次拒绝: ${refusal.words} (${new Date(refusal.at).toLocaleString("zh-CN")})`];
  };
  return [
    speech === "ready"
      ? await attempt("语音识别", "/api/ai/asr", {
          audioBase64: await toSilence(),
          mimeType: "audio/wav",
          lang: "mandarin",
        })
      : `[语音识别] ${speech === "coming" ? `正在下载语音模型 (${percent}%)` : "没有"}`,
    ...(scores === undefined ? [] : [`[发音评分] ${scores ? "有" : "没有，只按说出的字词判断"}`]),
    ...(texts
      ? [
          await attempt("AI文本", "/api/ai/text", { messages: [{ role: "user", content: "你好" }] }),
          ...(await readRefusal()),
        ]
      : ["[AI文本] 没有"]),
  ];
}
