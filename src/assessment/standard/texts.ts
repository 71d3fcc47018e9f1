/*
 * Holds the assessment's wordings in Mandarin and Cantonese, in two tables keyed by training
 * language. SUMMARY_TEXTS feeds formatAssessmentSummaryText, which picks one language's entry and
 * fills in the figures; ASSESSMENT_TEXTS covers the introduction, the parts, the recording and the
 * end. Both languages share one interface per table, so a wording added for one must be added for
 * the other before the code type-checks.
 */
import type { TrainingLanguage } from "@/core";
import type { GEFScores } from "@/engine";
import type { AssessmentSubtest } from "./types";

interface SummaryTexts {
  title: string;
  total: string;
  /**
   * Stands in square brackets after the score of a subtest whose stoppedByRule is set.
   */
  stopped: string;
  errors: string;
  /**
   * Called only when the result has avgAiScores, so it needs no wording for missing scores.
   */
  speech: (scores: GEFScores) => string;
}

/** Of the summary that stands in the learner's records. */
export const SUMMARY_TEXTS: Readonly<Record<TrainingLanguage, SummaryTexts>> = {
  mandarin: {
    title: "标准化练习评估",
    total: "总分",
    stopped: "提前终止",
    errors: "错误模式",
    // Figures go in unrounded, each out of 100: an accuracy of 80 reads "准确度 80/100".
    speech: ({ accuracy, fluency, completeness }) =>
      `语音评分：准确度 ${accuracy}/100、流畅度 ${fluency}/100、完整度 ${completeness}/100`,
  },
  cantonese: {
    title: "標準化練習評估",
    total: "總分",
    stopped: "提前終止",
    errors: "錯誤模式",
    speech: ({ accuracy, fluency, completeness }) =>
      `語音評分：準確度 ${accuracy}/100、流暢度 ${fluency}/100、完整度 ${completeness}/100`,
  },
};

interface AssessmentTexts {
  title: string;
  introTitle: string;
  introReplay: string;
  /**
   * The numbers of parts, items and minutes are written into the wording, not counted. When the
   * protocol changes, this, spokenIntro and both listeningOnly texts must be changed by hand, in
   * each language.
   */
  overview: string;
  count: (items: number) => string;
  /**
   * Tells the learner what to do in each part; the parts' names are in ASSESSMENT_SUBTEST_LABELS.
   * A new subtest needs an entry here, whereas partIntros may leave it out, as it does naming and
   * description.
   */
  parts: Readonly<Record<AssessmentSubtest, string>>;
  noteTitle: string;
  note: string;
  /**
   * Repeats what overview and note say in a form for the ear, with the minutes spelled out in
   * characters.
   */
  spokenIntro: string;
  /** Where nobody understands speech, one part is left. */
  listeningOnly: { overview: string; spokenIntro: string };
  /** Said before the first item of a part. */
  partIntros: Partial<Record<AssessmentSubtest, string>>;
  /** What becomes of the assessment where nobody understands speech. */
  unheard: Record<"coming" | "none", string>;
  start: string;
  listenAgain: string;
  record: string;
  stop: string;
  waiting: string;
  judging: string;
  next: string;
  /**
   * Tells the learner that the system had a problem and that the same item comes again, so it fits
   * only where the item is really repeated.
   */
  again: string;
  noMicrophone: string;
  picture: string;
  understood: string;
  completed: string;
  toGuideReport: string;
  toLearnerReport: string;
  /**
   * Holds a line break between the state of things and the question, and warns that finished items
   * are not kept.
   */
  leave: string;
}

export const ASSESSMENT_TEXTS: Readonly<Record<TrainingLanguage, AssessmentTexts>> = {
  mandarin: {
    title: "标准化练习评估",
    introTitle: "评估说明",
    introReplay: "播放语音说明",
    overview: "本评估包含4个部分，共26题，约需15-20分钟：",
    // Takes the number from its caller: 10 gives "(10题)".
    count: (items) => `(${items}题)`,
    parts: {
      naming: "看图说出名称",
      repetition: "听后跟着说",
      comprehension: "听后选择正确答案",
      description: "描述图片内容",
    },
    noteTitle: "注意：",
    note: "评估过程中不会提供提示。每题有固定时限，请尽力作答。不知道的可以等时间到自动跳过。",
    spokenIntro:
      "现在开始练习评估。评估包括命名、复述、听觉理解和图片描述四个部分，大约需要十五到二十分钟。请尽力作答，不知道的可以等时间到自动跳过。",
    listeningOnly: {
      overview: "今天的评估共10题，约需5分钟：",
      spokenIntro:
        "现在开始练习评估。今天只做听觉理解部分，大约需要五分钟。请尽力作答，不知道的可以等时间到自动跳过。",
    },
    partIntros: {
      repetition: "现在是复述部分。先听语音，你再说一遍。",
      comprehension: "现在是听觉理解部分。听完之后，请选择正确的图片。",
    },
    unheard: { coming: "到时候就可以开始评估。", none: "今天只做听觉理解部分。" },
    start: "开始评估",
    listenAgain: "再听一次",
    record: "按此开始录音",
    stop: "录音中... 按此停止",
    waiting: "听完就开始录音",
    judging: "评估中...",
    next: "下一题...",
    again: "刚才系统出了点问题，这一题重新来一次。",
    noMicrophone: "录音没有开始",
    picture: "图片",
    understood: "知道了",
    completed: "评估完成",
    toGuideReport: "查看专业分析报告",
    toLearnerReport: "返回评估报告",
    leave: "评估还没有做完。\n现在离开，已经做了的题目不会保留，下次要从头开始。确定要离开吗？",
  },
  cantonese: {
    title: "標準化練習評估",
    introTitle: "評估說明",
    introReplay: "播放語音說明",
    overview: "本評估包含4個部分，共26題，約需15-20分鐘：",
    count: (items) => `(${items}題)`,
    parts: {
      naming: "睇圖講出名稱",
      repetition: "聽完跟住講",
      comprehension: "聽完揀啱嘅答案",
      description: "描述圖片入面嘅內容",
    },
    noteTitle: "注意：",
    note: "評估過程中唔會提供提示。每題有固定時限，請盡力作答。唔識嘅可以等時間到自動跳過。",
    spokenIntro:
      "依家開始練習評估。評估包括命名、複述、聽覺理解同圖片描述四個部分，大約需要十五到二十分鐘。請盡力作答，唔識嘅可以等時間到自動跳過。",
    listeningOnly: {
      overview: "今日嘅評估共10題，約需5分鐘：",
      spokenIntro:
        "依家開始練習評估。今日淨係做聽覺理解部分，大約需要五分鐘。請盡力作答，唔識嘅可以等時間到自動跳過。",
    },
    partIntros: {
      repetition: "依家係複述部分。先聽語音，你再講一遍。",
      comprehension: "依家係聽覺理解部分。聽完之後，請揀正確嘅圖片。",
    },
    unheard: { coming: "到時就可以開始評估。", none: "今日淨係做聽覺理解部分。" },
    start: "開始評估",
    listenAgain: "再聽一次",
    record: "按此開始錄音",
    stop: "錄音中... 按此停止",
    waiting: "聽完就開始錄音",
    judging: "評估中...",
    next: "下一題...",
    again: "頭先系統出咗啲問題，呢題再嚟一次。",
    noMicrophone: "開始唔到錄音",
    picture: "圖片",
    understood: "知道喇",
    completed: "評估完成",
    toGuideReport: "查看專業分析報告",
    toLearnerReport: "返回評估報告",
    leave: "評估仲未做完。\n而家離開，已經做咗嘅題目唔會保留，下次要由頭開始。確定要離開？",
  },
};
