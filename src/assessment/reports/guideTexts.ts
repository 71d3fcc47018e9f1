/*
 * Holds the words of the guide's report in both wordings and hands them out in one. getReportTexts
 * is told the language once and returns small functions that look up a word by its key; the report
 * passes that object to its sections, which need not know the language themselves. Labels,
 * languages and subtests have closed sets of keys, while kinds of errors are open and fall back to
 * their id.
 */
import type { TrainingLanguage } from "@/core";
import { ASSESSMENT_SUBTEST_LABELS } from "../standard/subtestLabels";
import type { AssessmentSubtest } from "../standard/types";
import { chooseWording, type Wording } from "./wording";

/** The guide's report in both wordings. */
const THERAPIST_REPORT_LABELS = {
  title: ["练习评估表现报告", "練習評估表現報告"],
  print: ["打印", "列印"],
  printReport: ["打印报告", "列印報告"],
  back: ["返回", "返回"],
  subtest: ["子测验", "子測驗"],
  score: ["得分", "得分"],
  maxScore: ["满分", "滿分"],
  completed: ["完成", "完成"],
  total: ["总计", "總計"],
  unjudged: ["大多没能评分", "大多評唔到分"],
  stopped: ["提前终止", "提前終止"],
  errorAnalysis: ["错误模式分析", "錯誤模式分析"],
  pronunciationErrors: ["发音错误", "發音錯誤"],
  lexicalErrors: ["词汇错误", "詞彙錯誤"],
  attentionErrors: ["注意力问题", "注意力問題"],
  speechScores: ["语音评分（命名 + 复述平均）", "語音評分（命名 + 複述平均）"],
  accuracy: ["准确度", "準確度"],
  fluency: ["流畅度", "流暢度"],
  completeness: ["完整度", "完整度"],
  itemDetails: ["逐题详情", "逐題詳情"],
  expandAll: ["全部展开", "全部展開"],
  collapseAll: ["全部收起", "全部收起"],
  response: ["作答", "作答"],
  rating: ["评分", "評分"],
  error: ["错误", "錯誤"],
  responseTime: ["时间", "時間"],
  skipped: ["跳过", "跳過"],
  pronunciationAnalysis: ["ISE 发音分析（命名 + 复述）", "ISE 發音分析（命名 + 複述）"],
  initials: ["声母", "聲母"],
  finals: ["韵母", "韻母"],
  tones: ["声调", "聲調"],
  lowestChars: ["最低分字（前 5）", "最低分字（前 5）"],
  kiuAnalysis: ["KIU 描述分析", "KIU 描述分析"],
  hit: ["命中", "命中"],
  recommendations: ["练习建议", "練習建議"],
  reviewHint: ["建议 2-4 周后复测以追踪练习表现", "建議 2-4 週後重測以追蹤練習表現"],
  count: ["次", "次"],
} as const satisfies Record<string, Wording>;

/** A type without a row is shown by its id. */
const ASSESSMENT_ERROR_LABELS: Readonly<Record<string, Wording>> = {
  phonemic: ["音位错误", "音位錯誤"],
  semantic: ["语义替代", "語義替代"],
  no_response: ["无应答", "無應答"],
  neologism: ["新造词", "新造詞"],
  perseveration: ["持续症", "持續症"],
  partial_response: ["部分输出", "部分輸出"],
  dialect_accent: ["方言口音", "方言口音"],
  near_correct: ["接近正确", "接近正確"],
  agrammatism: ["语法障碍", "語法障礙"],
  circumlocution: ["迂回表达", "迂迴表達"],
  unclassified: ["未分类", "未分類"],
};

/**
 * Typed by TrainingLanguage, so a further language won't compile until it has a row here.
 */
const LANGUAGES: Readonly<Record<TrainingLanguage, Wording>> = {
  mandarin: ["普通话", "普通話"],
  cantonese: ["粤语", "粵語"],
};

/**
 * Taken from the table itself, whose keys stay exact through "as const satisfies". A misspelt
 * label therefore fails to compile instead of showing nothing.
 */
type ReportLabel = keyof typeof THERAPIST_REPORT_LABELS;

/** The report's words in one language. */
export function getReportTexts(isCantonese: boolean) {
  // The functions remember isCantonese from this call; another wording takes another call.
  return {
    label: (key: ReportLabel) => chooseWording(THERAPIST_REPORT_LABELS[key], isCantonese),
    /** In which the assessment was taken, whatever the reader's own. */
    language: (language: TrainingLanguage) => chooseWording(LANGUAGES[language], isCantonese),
    // These names come from the table that the learner's advice uses as well, so both reports call
    // a part the same.
    subtest: (subtest: AssessmentSubtest) => chooseWording(ASSESSMENT_SUBTEST_LABELS[subtest], isCantonese),
    // Takes any string, as a result may hold a kind of error that the table doesn't know.
    // "phonemic" becomes 音位错误 or 音位錯誤; an id without a row comes back unchanged, so the guide
    // still sees that something was counted.
    error(type: string) {
      const wording = ASSESSMENT_ERROR_LABELS[type];
      return wording ? chooseWording(wording, isCantonese) : type;
    },
  };
}

/**
 * Follows the function's return type, so a lookup added there is known to every section at once.
 */
export type ReportTexts = ReturnType<typeof getReportTexts>;
