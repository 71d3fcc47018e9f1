import type { ServiceAccess } from "../recognition/cloudAsr";
import { AI_TEXT_ENDPOINT, type AiChatMessage, readReplyText, TEXT_MODEL } from "./aiClient";

/** Twenty items in two scripts are a long answer. */
const MAX_TOKENS = 8192;

/** Has the model write practice items. It may take minutes over them, so nothing cuts it short. */
export const createContentModel =
  ({ fetch, getHeaders }: ServiceAccess) =>
  async (messages: readonly AiChatMessage[], temperature = 0.7): Promise<string> => {
    const response = await fetch(AI_TEXT_ENDPOINT, {
      method: "POST",
      headers: await getHeaders({ "Content-Type": "application/json" }),
      body: JSON.stringify({
        model: TEXT_MODEL,
        messages,
        temperature,
        max_tokens: MAX_TOKENS,
        response_format: { type: "json_object" },
      }),
    });
    if (!response.ok) throw new Error(`Qwen API 错误 ${response.status}: ${await response.text()}`);
    return readReplyText(await response.json());
  };
