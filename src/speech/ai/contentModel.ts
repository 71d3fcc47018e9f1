import type { ServiceAccess } from "../recognition/cloudAsr";
import { type AiChatMessage, askModel, TEXT_MODEL } from "./aiClient";

/** Twenty items in two scripts are a long answer. */
const MAX_TOKENS = 8192;

/** Has the model write practice items. It may take minutes over them, so nothing cuts it short. */
export const createContentModel =
  (access: ServiceAccess) =>
  (messages: readonly AiChatMessage[], temperature = 0.7): Promise<string> =>
    askModel(
      access,
      {
        model: TEXT_MODEL,
        messages,
        temperature,
        max_tokens: MAX_TOKENS,
        response_format: { type: "json_object" },
      },
      async (response) => new Error(`Qwen API 错误 ${response.status}: ${await response.text()}`),
    );
