import { isConnectionFailure, type TrainingLanguage } from "@/core";
import { AI_GOVERNANCE_PROMPT, NO_EMOJI_RULE } from "../standard";
import type { AiChatMessage } from "./aiClient";
import { CARE_IN_TAGS, careRule, readMarkedCare } from "./care";
import { type AiDeps, chooseScript, orElse } from "./prompting";
import { toSpokenReply } from "./spokenReply";
import { inTags, toTagged } from "./taggedAnswer";

export interface ScenarioChat {
  /** Answers with what the partner says; never fails. */
  sendMessage(text: string): Promise<string>;
}

const NO_REPLY = "抱歉，我现在无法回复，请稍后再试。";
const NO_NETWORK = "抱歉，网络连接有问题，请检查网络连接。";

/** Is this what stands in for the partner's words when the model gave none? */
export const isPartnerAway = (reply: string): boolean => [NO_REPLY, NO_NETWORK].includes(reply);

const PARTNER_RULES = [
  "您就是这个场景中的角色，用中文与对方对话。",
  "只说角色当面会说的一到三句短话：不写动作、表情和角色名，不用Markdown。",
  "药店、医院里的人照平常的说法说话，“处方”“治疗”这类词不用改写。",
  inTags("角色说的话"),
].join("\n");

/** A conversation with a partner who plays a part; it lasts as long as its holder keeps it. */
export const createScenarioChats =
  ({ callAiForAnswer }: Pick<AiDeps, "callAiForAnswer">) =>
  (systemPrompt: string, language: TrainingLanguage = "mandarin"): ScenarioChat => {
    const isCantonese = language === "cantonese";
    const rule = careRule(chooseScript("zh-CN", language)) + CARE_IN_TAGS;
    const history: AiChatMessage[] = [
      {
        role: "system",
        content: [systemPrompt + AI_GOVERNANCE_PROMPT + NO_EMOJI_RULE, PARTNER_RULES, rule].join("\n"),
      },
    ];
    return {
      async sendMessage(text) {
        history.push({ role: "user", content: text });
        const sayWhy = (error: unknown) => (isConnectionFailure(error) ? NO_NETWORK : NO_REPLY);
        return orElse("Scenario chat failed", sayWhy, async () => {
          const said = readMarkedCare(await callAiForAnswer([...history], 0.9), isCantonese);
          const reply = toSpokenReply(said, systemPrompt);
          if (reply) history.push({ role: "assistant", content: toTagged(reply) });
          return reply || NO_REPLY;
        });
      },
    };
  };
