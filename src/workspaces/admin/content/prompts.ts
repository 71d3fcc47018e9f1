/*
 * Turns a training, a level, a count and a first number into the Chinese request that goes to the
 * model. `TEMPLATES` holds the wording of every training and a function that builds one example
 * item. `writePrompt` joins these into three lines: the order, the scope and the format as JSON.
 * `getExample` hands out the same example for comparison, so changing an example changes both what
 * is asked for and what a stored item is measured against.
 */
import type { AiContentModuleId } from "@/content";
import { AI_GOVERNANCE_PROMPT } from "@/speech";

/**
 * Rule 4 refers to the limits above it, so `AI_GOVERNANCE_PROMPT` has to stay in front. Rule 5
 * allows two shapes of answer: a bare array, or an object with the array under `items`.
 */
export const CONTENT_GENERATION_SYSTEM_PROMPT = `${AI_GOVERNANCE_PROMPT}
你是非医疗的日常语言与认知练习题目设计者，为成年练习者编写贴近生活、尊重人的练习内容。请遵守以下规则：
1. 每一项都要同时给出简体中文（普通话）和繁体中文（自然的粤语表达）两个版本。
2. 粤语要用地道的粤语语法和词语，例如：係、唔、嘅、喺、咗、啲、嚟、佢；不能只把简体字转换成繁体字。
3. 难度严格符合所要求的等级。
4. 内容只服务于练习反馈、练习建议、练习计划和鼓励性提示，不超出上面的限制。
5. 称呼使用“练习者”“指导者”等中性说法；只返回一个有效的 JSON 数组，如果只能返回对象，就把数组放在它的 "items" 字段里。`;

/** Levels 1 to 5 in words, or what all levels have in common. */
type Scope = readonly [string, string, string, string, string] | string;

/**
 * `scope` decides the second line of the prompt: five entries become a list from L1 to L5, a
 * single string becomes one theme for all levels.
 */
type Template = {
  task: string;
  scope: Scope;
  /** An item in its training's shape; each value names what belongs there. */
  example: (level: number, startId: number) => Record<string, unknown>;
};

/** Stands for a number that the model counts itself. */
const COUNTED = "N";

/**
 * Shared by several examples, with one right and one wrong option to show both values of
 * `isCorrect`.
 */
const OPTIONS = [
  { text: "正确选项", textHant: "正確選項", isCorrect: true },
  { text: "干扰选项", textHant: "干擾選項", isCorrect: false },
];

/**
 * The fields that differ between the kinds of heard sentence; the example spreads exactly one of
 * these sets into the item.
 */
const SENTENCE_TASKS = {
  match: { options: OPTIONS },
  sequence: {
    correctSequence: ["句中第一个动作", "句中第二个动作"],
    correctSequenceHant: ["句中第一個動作", "句中第二個動作"],
  },
  judgment: { isTrue: true },
};

/** The task of a heard sentence, by level. */
const SENTENCE_TYPES = ["match", "match", "sequence", "judgment", "sequence"] as const;

/**
 * Typed as a full `Record`, so a new module id doesn't compile until it has a template here.
 */
const TEMPLATES: Readonly<Record<AiContentModuleId, Template>> = {
  fillblank: {
    task: "填空练习",
    scope: [
      "一个空，2个干扰词",
      "一个空，3个干扰词",
      "一个空，4个干扰词",
      "两个空，4个干扰词",
      "两个空，5个干扰词",
    ],
    example: (level) => ({
      id: COUNTED,
      level,
      template: "用___标出空格的句子",
      templateHant: "用___標出空格嘅句子",
      answers: ["答案"],
      answersHant: ["答案"],
      distractors: ["干扰词"],
      distractorsHant: ["干擾詞"],
      fullSentence: "填好的完整句子",
      fullSentenceHant: "填好嘅完整句子",
    }),
  },
  repetition: {
    task: "复述练习",
    scope: [
      "2到3个音节的词语",
      "3到5个字的短语",
      "6到8个字的句子",
      "10到12个字的复合句",
      "12个字以上的复杂句",
    ],
    example: (level) => ({
      id: COUNTED,
      text: "普通话词句",
      textHant: "粵語詞句",
      pinyin: "带声调的拼音",
      jyutping: "粤拼",
      level,
      category: "类别",
    }),
  },
  sentence: {
    task: "造句练习",
    scope: ["2个词语", "3个词语", "4个词语", "5个词语", "6个或更多词语"],
    example: (level) => ({
      id: COUNTED,
      words: ["打乱顺序的词语"],
      wordsHant: ["打亂次序嘅詞語"],
      correctOrder: "正确的句子",
      correctOrderHant: "正確嘅句子",
      level,
      imageUrl: "",
    }),
  },
  sentenceComprehension: {
    task: "句子理解练习",
    scope: [
      "类型 match，听句子，选出句中提到的词语",
      "类型 match，听句子，选出句中提到的词语",
      "类型 sequence，按句中的先后排列步骤",
      "类型 judgment，判断句子说得对不对，isTrue 写 true 或 false，两种都要有",
      "类型 sequence，步骤更多、句子更复杂",
    ],
    // Ids are text here, such as `l3-1` for level 3 and start 1, so the replacement of `COUNTED`
    // leaves them alone.
    example: (level, startId) => {
      // Level 3 reads index 2 and gives `sequence`; a level outside 1 to 5 finds nothing and falls
      // back to `match`.
      const type = SENTENCE_TYPES[level - 1] ?? "match";
      return {
        id: `l${level}-${startId}`,
        sentence: "听到的句子",
        sentenceHant: "聽到嘅句子",
        type,
        level,
        ...SENTENCE_TASKS[type],
      };
    },
  },
  functionalListening: {
    task: "功能性听力练习",
    scope: "日常指令、社区服务、购物、交通、社交生活",
    example: (level, startId) => ({
      id: `fl-${startId}`,
      instruction: "听到的指令",
      instructionHant: "聽到嘅指令",
      level,
      options: OPTIONS,
      iconName: "heart",
      iconColor: "text-red-500",
    }),
  },
  reading: {
    task: "阅读理解练习",
    scope: ["单个词语", "短语", "简单句子", "短段落", "功能性阅读：公共标识、物品标签、使用说明标签"],
    example: (level) => ({
      id: COUNTED,
      text: "阅读材料",
      textHant: "閱讀材料",
      question: "问题",
      questionHant: "問題",
      options: OPTIONS,
      level,
    }),
  },
};

type PromptTemplate = (level: number, count: number, startId: number) => string;

/**
 * The curried form fixes the template first and leaves the three numbers for later.
 * `JSON.stringify` would write the id as `"N"`, with quotes; the replacement removes them, so that
 * the model sees a place for a number and not for a string.
 */
const writePrompt =
  ({ task, scope, example }: Template): PromptTemplate =>
  (level, count, startId) =>
    [
      `请编写${count}项${task}，等级为 "L${level}"，编号从${startId}开始。`,
      typeof scope === "string"
        ? `主题：${scope}。`
        : `等级说明：${scope.map((words, index) => `L${index + 1} ${words}`).join("；")}。`,
      `格式：${JSON.stringify(example(level, startId)).replace(`"id":"${COUNTED}"`, `"id":${COUNTED}`)}`,
    ].join("\n");

/** What the model is asked for, by training. */
export const CONTENT_PROMPT_TEMPLATES = Object.fromEntries(
  Object.entries(TEMPLATES).map(([module, template]) => [module, writePrompt(template)]),
) as Record<AiContentModuleId, PromptTemplate>;

/** Stored rows may be of a training for which nothing is written any more. */
export const getExample = (module: AiContentModuleId, level: number): Record<string, unknown> =>
  TEMPLATES[module]?.example(level, 1) ?? {};
