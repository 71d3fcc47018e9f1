/*
 * Holds the learner's feedback for the word-level results, in Cantonese and Mandarin. Fixed texts
 * are plain pairs, and those that name the target are functions that build the pair; the
 * classifier picks one and reduces it to a single language.
 */
import { both, type FeedbackText } from "./feedback";

/**
 * `partial` is looked up by answer mode, so a new mode needs its own entry there.
 */
export const CLASSIFICATION_TEXTS = {
  perseveration: (target: string): FeedbackText => ({
    cantonese: `試下講新嘅，目標係「${target}」`,
    mandarin: `试着说新的，目标是"${target}"`,
  }),
  correct: { cantonese: "好叻！講得好好！", mandarin: "很棒！说得真好！" },
  accent: { cantonese: "講得好好！", mandarin: "说得很好！" },
  partial: {
    speech: { cantonese: "開頭講啱咗！試下將後面都講出嚟", mandarin: "开头说对了！试着把后面也说出来" },
    selection: { cantonese: "部分匹配，請再睇下", mandarin: "部分匹配，请再看下" },
    writing: both("开头写对了，再检查下结尾"),
  },
  part: { cantonese: "講啱咗一部分！試下將成個詞講出嚟", mandarin: "说对了一部分！试着把整个词说出来" },
  described: { cantonese: "形容得啱！咁呢個叫咩呢？", mandarin: "描述得对！那这个叫什么呢？" },
  closeInSound: {
    cantonese: "發音好接近！注意每個字嘅聲調同口型",
    mandarin: "发音很接近！注意每个字的声调和口型",
  },
  closeInContent: { cantonese: "内容好接近，再检查下", mandarin: "内容很接近，再检查下" },
  sameCategory: {
    cantonese: "呢個詞同答案係同一類嘅，再諗下具體係邊個？",
    mandarin: "这个词跟答案是同一类的，再想想具体是哪个？",
  },
  noWord: {
    cantonese: "呢個發音唔太啱，我哋聽下正確嘅發音",
    mandarin: "这个发音不太对，我们听听正确的发音",
  },
  noMatch: both("输入内容不匹配，再试下"),
  // Shared by the classifier's rule for unrelated words and by `asWordError`.
  otherWord: (target: string): FeedbackText => ({
    cantonese: `目標係「${target}」，再試一次`,
    mandarin: `目标是"${target}"，再试一次`,
  }),
  noOption: {
    cantonese: "未匹配到目標選項，請再試一次",
    mandarin: "未匹配到目标选项，请再试一次",
  },
  keepGoing: (target: string): FeedbackText => ({
    cantonese: `加油！目標係「${target}」`,
    mandarin: `加油！目标是"${target}"`,
  }),
} as const;
