import { ServiceFailure, withDeadline } from "@/core";
import type { ServiceAccess } from "../recognition/cloudAsr";
import { askForTagged } from "./taggedAnswer";

const AI_TEXT_ENDPOINT = "/api/ai/text";
export const TEXT_MODEL = "qwen-plus";

/** Short answers: a learner may be waiting for them in the middle of an exercise. */
const SHORT_TIMEOUT_MS = 12_000;
/** Reports and plans are long texts. */
export const LONG_TIMEOUT_MS = 30_000;

export interface AiChatMessage {
  role: "system" | "user" | "assistant";
  content: string;
}

interface AiReply {
  choices?: { message?: { content?: string } }[];
}

/** Some models think aloud first, and some of them only mark the end of it. */
const THOUGHTS = /^[\s\S]*<\/think(?:ing)?>\s*|^\s*<think(?:ing)?>[\s\S]*$/i;

/** Many models read a conversation only where user and assistant take turns. */
function takeTurns(messages: readonly AiChatMessage[]): AiChatMessage[] {
  const turns: AiChatMessage[] = [];
  for (const { role, content } of messages) {
    const last = turns.at(-1);
    if (last?.role === role) last.content += `\n${content}`;
    else turns.push({ role, content });
  }
  return turns;
}

/** The one road to the operator's AI models. An empty reply is the empty text; every failure is thrown. */
export async function askModel(
  { fetch, getHeaders }: ServiceAccess,
  body: object,
  describeRefusal: (response: Response) => Promise<Error>,
  signal?: AbortSignal,
): Promise<string> {
  const response = await fetch(AI_TEXT_ENDPOINT, {
    method: "POST",
    headers: await getHeaders({ "Content-Type": "application/json" }),
    body: JSON.stringify(body),
    signal,
  });
  if (!response.ok) throw await describeRefusal(response);
  const reply: AiReply | null = await response.json();
  return (reply?.choices?.[0]?.message?.content || "").replace(THOUGHTS, "");
}

export function createAiClient(access: ServiceAccess) {
  const post = (label: "Qwen text" | "Qwen-VL", body: object, signal?: AbortSignal) => {
    const describeRefusal = async (response: Response) => {
      const { status, statusText } = response;
      console.error(`${label} API Error:`, status, statusText, await response.text().catch(() => ""));
      return new ServiceFailure(`${label} API request failed: ${status} ${statusText}`);
    };
    return askModel(access, body, describeRefusal, signal);
  };

  const ask = (
    messages: readonly AiChatMessage[],
    temperature: number,
    json: boolean,
    signal: AbortSignal,
  ): Promise<string> => {
    console.info("Qwen text proxy call to:", AI_TEXT_ENDPOINT);
    const format = json && { response_format: { type: "json_object" } };
    return post(
      "Qwen text",
      { model: TEXT_MODEL, messages: takeTurns(messages), temperature, ...format },
      signal,
    );
  };

  const inTime = (timeoutMs: number, work: (signal: AbortSignal) => Promise<string>): Promise<string> =>
    withDeadline(
      timeoutMs,
      work,
      () => new ServiceFailure(`Qwen text API request timed out (${timeoutMs / 1000}s)`),
    );

  const callAiText = (
    messages: readonly AiChatMessage[],
    temperature = 0.7,
    json = false,
    timeoutMs = SHORT_TIMEOUT_MS,
  ): Promise<string> => inTime(timeoutMs, (signal) => ask(messages, temperature, json, signal));

  /** The text that was asked for between tags; empty when there is none. */
  const callAiForAnswer = (messages: readonly AiChatMessage[], temperature = 0.7): Promise<string> =>
    inTime(SHORT_TIMEOUT_MS, (signal) =>
      askForTagged(messages.map(({ content }) => content).join("\n"), (reminder) => {
        const reminded = reminder ? [...messages, { role: "user" as const, content: reminder }] : messages;
        return ask(reminded, temperature, false, signal);
      }),
    );

  /** Shows the vision model one picture or document. It may take long over it, so nothing cuts it short. */
  async function callAiVision(imageDataUrl: string, promptText: string, temperature = 0.1): Promise<string> {
    const content = [
      { type: "image_url", image_url: { url: imageDataUrl } },
      { type: "text", text: promptText },
    ];
    console.info("Qwen-VL proxy call to:", AI_TEXT_ENDPOINT);
    return post("Qwen-VL", { capability: "vision", messages: [{ role: "user", content }], temperature });
  }

  return { callAiText, callAiForAnswer, callAiVision };
}

export type AiClient = ReturnType<typeof createAiClient>;
