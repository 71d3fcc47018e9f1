/*
 * Holds the sentences shown after an answer, in Mandarin and in Cantonese, keyed by the outcome of
 * judging. Most are fixed; two are functions that put a detail into the sentence. The types make
 * the compiler ask for a text in both languages when an outcome or a fault is added.
 */
import type { TrainingLanguage } from "@/core";
import type { GapResult } from "./completion";
import type { Fault } from "./plausibility";

interface Feedback {
  /** Of a gap that was filled in writing, and by speaking. */
  written: Readonly<Record<GapResult, string>>;
  spoken: Readonly<Record<GapResult, string>>;
  /**
   * Claims both that the pattern is right and that the sentence can be understood, so it fits only
   * where both hold.
   */
  imitated: string;
  /** Whether its two halves have to do with each other, no rule can tell. */
  joined: string;
  otherFrame: string;
  /**
   * The reason is put behind the colon unchanged, so it has to be in the language of the entry.
   */
  senseless: (reason: string) => string;
  /**
   * The fault "odd" is left out because its text needs the collocation, which a fixed string can't
   * name.
   */
  faults: Readonly<Record<Exclude<Fault, "odd">, string>>;
  odd: (collocation: string) => string;
}

/** What an answer is told, which has to be true of it. */
export const FEEDBACK: Readonly<Record<TrainingLanguage, Feedback>> = {
  mandarin: {
    written: {
      right: "填空内容可以理解，符合句子意思。",
      missing: "没有写出图片和句子所指向的目标内容。",
      misplaced: "这样写，句子的意思不通。",
      empty: "空格里的词还没有写出来。",
    },
    spoken: {
      right: "补全内容可以理解，且符合目标语境。",
      missing: "回答没有指向当前题目的目标内容。",
      misplaced: "这样说，句子的意思不通。",
      empty: "空格里的词还没有说出来。",
    },
    imitated: "句式正确，句子可以理解。",
    joined: "句子写完整了！",
    otherFrame: "没有使用提示中的主要句式结构。",
    senseless: (reason) => `句式基本符合，但表达不合逻辑：${reason}`,
    faults: {
      empty: "没有可识别内容",
      short: "句子过短，无法形成完整表达",
      foreign: "没有可识别的中文表达",
      gap: "仍然包含未填写的空格",
      repeated: "存在无意义重复",
      noContent: "缺少可理解的实义内容",
      unfitting: "换上的词放在这里不合适",
    },
    // The collocation is set in “” here and in 「」 in Cantonese, so it should come without
    // quotation marks of its own.
    odd: (collocation) => `包含不合语言习惯的搭配“${collocation}”`,
  },
  cantonese: {
    written: {
      right: "填嘅內容睇得明，啱晒句子嘅意思。",
      missing: "仲未寫出圖片同句子講緊嘅內容。",
      misplaced: "噉樣寫，句子嘅意思唔通。",
      empty: "空格入面嘅詞仲未寫出嚟。",
    },
    spoken: {
      right: "補返嘅內容聽得明，啱晒個情景。",
      missing: "答案同呢題講緊嘅內容唔同。",
      misplaced: "噉樣講，句子嘅意思唔通。",
      empty: "空格入面嘅詞仲未講出嚟。",
    },
    imitated: "句式啱晒，句子睇得明。",
    joined: "成句句子寫齊喇！",
    otherFrame: "冇用到提示入面嘅主要句式。",
    senseless: (reason) => `句式大致啱，但係意思唔通：${reason}`,
    faults: {
      empty: "未見到有內容",
      short: "句子太短，未講得完整",
      foreign: "未見到中文字",
      gap: "仲有空格未填",
      repeated: "同樣嘅嘢重複咗",
      noContent: "未講到實際嘅內容",
      unfitting: "換上嘅詞擺喺度唔啱",
    },
    odd: (collocation) => `唔會講「${collocation}」`,
  },
};
