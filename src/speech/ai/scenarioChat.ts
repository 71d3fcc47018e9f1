import { AI_GOVERNANCE_PROMPT, NO_EMOJI_RULE, rewriteMedicalTerms } from "../standard";
import type { AiChatMessage, AiClient } from "./aiClient";
import { orElse } from "./prompting";

export interface ScenarioChat {
  /** Answers with what the partner says; never fails. */
  sendMessage(text: string): Promise<string>;
}

const NO_REPLY = "抱歉，我现在无法回复，请稍后再试。";
const NO_SERVICE = "抱歉，网络连接有问题，请检查网络连接。";

/** Is this what stands in for the partner's words when the model gave none? */
export const isPartnerAway = (reply: string): boolean => [NO_REPLY, NO_SERVICE].includes(reply);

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
        return orElse("Scenario chat failed", NO_SERVICE, async () => {
          const reply = (await callAiText([...history], 0.9)).trim() || NO_REPLY;
          history.push({ role: "assistant", content: reply });
          return rewriteMedicalTerms(reply);
        });
      },
    };
  };
