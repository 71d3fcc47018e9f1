import { AI_GOVERNANCE_PROMPT, NO_EMOJI_RULE, rewriteMedicalTerms } from "../standard";
import type { AiChatMessage, AiClient } from "./aiClient";
import { orElse } from "./prompting";

export interface ScenarioChat {
  /** Answers with what the partner says; never fails. */
  sendMessage(text: string): Promise<string>;
}

const PRIMED_REPLY = "好的，我明白了。我是这个场景中的角色，我会用中文与您对话，并保持回复简短。";

/** A conversation with a partner who plays a part; it lasts as long as its holder keeps it. */
export const createScenarioChats =
  ({ callAiText }: Pick<AiClient, "callAiText">) =>
  (systemPrompt: string): ScenarioChat => {
    const history: AiChatMessage[] = [
      { role: "system", content: systemPrompt + AI_GOVERNANCE_PROMPT + NO_EMOJI_RULE },
      { role: "assistant", content: PRIMED_REPLY },
    ];
    return {
      async sendMessage(text) {
        history.push({ role: "user", content: text });
        return orElse("Scenario chat failed", "抱歉，网络连接有问题，请检查网络连接。", async () => {
          const reply = (await callAiText([...history], 0.9)) || "抱歉，我现在无法回复，请稍后再试。";
          history.push({ role: "assistant", content: reply });
          return rewriteMedicalTerms(reply);
        });
      },
    };
  };
