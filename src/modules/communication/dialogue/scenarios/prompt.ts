/*
 * Writes what a model is told before it plays a scene. buildInstruction merges the scene's rules
 * with those that hold everywhere, and buildScenarioSystemPrompt sets the result below the
 * governance prompt.
 */
import type { TrainingLanguage } from "@/core";
import { AI_GOVERNANCE_PROMPT } from "@/speech";
import type { SceneTexts } from "./types";

const EVERYWHERE = {
  mandarin: {
    heading: "重要规则：",
    language: "只用简体中文回复。",
    length: "每次回复不超过15个字。",
    opening: (intro: string) => `现在开始对话：你刚说完“${intro}”，请接着练习者的回答往下聊。`,
  },
  cantonese: {
    heading: "重要規則：",
    language: "淨係用繁體中文，以廣東話口語回覆。",
    length: "每次回覆唔超過15個字。",
    opening: (intro: string) => `而家開始對話：你啱啱講完「${intro}」，請跟住練習者嘅回答傾落去。`,
  },
};

/** The partner never hears its own first words, so its task tells them. */
export function buildInstruction(
  { task, rules, intro }: SceneTexts,
  language: TrainingLanguage,
  isCare: boolean,
): string {
  const texts = EVERYWHERE[language];
  const [first, second, third] = rules;
  // The language rule goes in front of these four, so the length limit becomes rule 3 in an
  // everyday scene and rule 4 in a care scene. The scene tests check that place.
  const own = isCare ? [first, second, texts.length, third] : [first, texts.length, second, third];
  const numbered = [texts.language, ...own].map((rule, index) => `${index + 1}. ${rule}`);
  return [task, texts.heading, ...numbered, "", texts.opening(intro)].join("\n");
}

/** What makes a model the partner of a scene. */
export const buildScenarioSystemPrompt = (instruction: string): string =>
  [
    AI_GOVERNANCE_PROMPT,
    "你是非医疗的情景语言练习对话伙伴，只围绕生活场景进行角色扮演、练习反馈、练习建议和鼓励性提示。",
    "请使用“练习者”“指导者”等中性称谓，并遵守上方 AI 治理边界。",
    "",
    "情景任务：",
    instruction,
  ].join("\n");
