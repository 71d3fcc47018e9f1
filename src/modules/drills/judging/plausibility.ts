import { FUNCTION_WORDS, ODD_COLLOCATIONS } from "./vocabulary";

export interface Plausibility {
  ok: boolean;
  reason: string;
}

/** Only common marks and spaces go; quotation marks and the like stay. */
export const normalizeAnswerText = (text: string): string => text.replace(/[，。！？、；：,.!?;:\s]/g, "");

const functionWords = new RegExp(FUNCTION_WORDS.join("|"), "g");

/** Whether a text can be a sentence that somebody would say. The first check that fails decides. */
export function judgeSemanticPlausibility(text: string): Plausibility {
  const written = text.trim();
  const normalized = normalizeAnswerText(written);
  const odd = ODD_COLLOCATIONS.find((collocation) => normalized.includes(collocation));
  const checks: readonly (readonly [fails: boolean, reason: string])[] = [
    [!normalized, "没有可识别内容"],
    [normalized.length < 3, "句子过短，无法形成完整表达"],
    [!/[\u4e00-\u9fff]/.test(normalized), "没有可识别的中文表达"],
    [written.includes("__"), "仍然包含未填写的空格"],
    [/([\u4e00-\u9fff])\1{3}/.test(normalized), "存在无意义重复"],
    [normalized.replace(functionWords, "").length < 2, "缺少可理解的实义内容"],
    [odd !== undefined, `包含不合语言习惯的搭配“${odd}”`],
  ];
  const failed = checks.find(([fails]) => fails);
  return failed ? { ok: false, reason: failed[1] } : { ok: true, reason: "表达可理解，符合基本语言习惯" };
}
