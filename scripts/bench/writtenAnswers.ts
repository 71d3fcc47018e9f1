/*
 * Gives right and wrong answers to the judges of the writing trainings and counts, per training,
 * the right ones refused and the wrong ones accepted. listWritingTasks and listDrillTasks turn the
 * banks into tasks, each with its two lists of answers and an isRight that calls the matching
 * judge; copy, fillGap and imitate make most of the answers. benchWrittenAnswers then runs through
 * the tasks of both languages and adds up.
 */
import { Converter } from "opencc-js";
import type { TrainingLanguage } from "../../src/core";
import type { GEFItem } from "../../src/engine";
import type { NewAphasiaModuleId } from "../../src/modules/drills/catalogue";
import { localizeNewAphasiaHints } from "../../src/modules/drills/hints";
import { listNewAphasiaItems } from "../../src/modules/drills/items/table";
import type { NewAphasiaContentItem } from "../../src/modules/drills/items/types";
import { evaluateWritingResponse } from "../../src/modules/drills/judging";
import { evaluatePhrasePracticeTranscriptResponse } from "../../src/modules/drills/judging/speech";
import type { WritingTrainingType } from "../../src/modules/writing/banks";
import { WRITING_TEXTS } from "../../src/modules/writing/banks/sessionItems";
import { judgeWriting } from "../../src/modules/writing/judging";
import type { BenchLine } from "./line";
import { fillFrame, writeNewSentences } from "./newSentences";
import { FREE_ANSWERS, GAP_WAYS, NO_ANSWERS, SENSELESS } from "./writtenTexts";

const LANGUAGES: readonly TrainingLanguage[] = ["mandarin", "cantonese"];
const LEVELS = [1, 2, 3, 4, 5];

interface Written {
  right: readonly string[];
  wrong: readonly string[];
}

interface Task extends Written {
  training: WritingTrainingType | NewAphasiaModuleId;
  lang: TrainingLanguage;
  prompt: string;
  /**
   * `isMeantRight` only chooses which service the judge is given; the drills use none and leave it
   * out.
   */
  isRight: (text: string, isMeantRight: boolean) => boolean | Promise<boolean>;
}

/**
 * The key is the language of the text to convert: Mandarin goes from simplified to Hong Kong
 * characters, Cantonese the other way.
 */
const inOtherScript = {
  mandarin: Converter({ from: "cn", to: "hk" }),
  cantonese: Converter({ from: "hk", to: "cn" }),
};
const split = (texts: string, separator: string | RegExp = "|") => texts.trim().split(separator);

/** A copy may have other marks, spaces and the other script, but no other character. */
function copy(text: string, lang: TrainingLanguage): Written {
  // Split by whole characters, without the enumeration commas. From 1、2、3 come "1" and the rest
  // "2", "3", so the wrong copies are 石23, 123石 and 23. A text of one character has no rest, and
  // the last of these is left out.
  const [first = "", ...others] = text.replaceAll("、", "");
  // Putting 石 in the place of a leading 石 would give the text itself, a right copy among the wrong
  // ones.
  const wrong = text.includes("石") ? "大" : "石";
  return {
    right: [
      text,
      `${text}。`,
      [first, ...others].join(" "),
      text.replaceAll("、", "/"),
      inOtherScript[lang](text),
    ],
    wrong: [
      wrong + others.join(""),
      first + others.join("") + wrong,
      ...(others.length > 0 ? [others.join("")] : []),
      ...NO_ANSWERS[lang].split("|"),
    ],
  };
}

/** A service that praises everything: whatever is plainly wrong must not get to it. */
const praise = async () => ({ score: 90 });
const fail = () => Promise.reject(new Error("down"));

const listWritingTasks = (lang: TrainingLanguage): Task[] =>
  (Object.keys(WRITING_TEXTS) as WritingTrainingType[]).flatMap((training) =>
    LEVELS.flatMap((level) =>
      WRITING_TEXTS[training][level]!.map(({ zh, zhHant, hint }, place) => {
        const prompt = lang === "cantonese" ? zhHant : zh;
        const item = { id: "", type: training, stimulus: prompt, hint };
        // Found by position alone: level 2, place 0 in Mandarin is 苹果和梨. Adding or moving a
        // question in the bank means doing the same in FREE_ANSWERS. The other trainings look it
        // up too but don't use it.
        const answer = split(FREE_ANSWERS[lang], "\n")[level - 1]!.split(" | ")[place]!;
        const written =
          training === "FREE"
            ? { right: [answer], wrong: [prompt, ...NO_ANSWERS[lang].split("|")] }
            : copy(prompt, lang);
        return {
          training,
          lang,
          prompt,
          ...written,
          isRight: async (text: string, isMeantRight: boolean) => {
            // A right copy has to pass while the service is down, and a wrong answer has to be
            // refused although the service would give it 90. Right free answers get the praise
            // too.
            const service = isMeantRight && training !== "FREE" ? fail : praise;
            // A judge that rejects or gives no score counts as 0, which is below 80 and so a
            // refusal.
            const { score } = await judgeWriting(item, text, lang, service).catch(() => ({ score: 0 }));
            return (score ?? 0) >= 80;
          },
        };
      }),
    ),
  );

/** The sentence with its gap filled, or empty. */
function fillGap({ stimulus: { content }, target: { text } }: GEFItem, lang: TrainingLanguage): Written {
  // Only the first run of underscores is filled, however long it is.
  const fill = (filling: string) => content.replace(/_+/, filling);
  const senseless = SENSELESS[lang].split(" ");
  // Picked by the length of the sentence, so an item gets the same word in every run: 10
  // characters and three words give 10 % 3 = 1, the second word.
  const other = senseless[content.length % senseless.length]!;
  // With 我喝__。 and the answer 水, {题} becomes 我喝。, {全} 我喝水。 and {净} 我喝水, without the marks.
  const write = (way: string) =>
    way
      .replace("{答}", text)
      .replace("{题}", fill(""))
      .replace("{全}", fill(text))
      .replace("{净}", fill(text).replace(/[，。]/g, ""))
      .replace("{别}", other)
      .replace("{错}", fill(other));
  const list = (ways: string) => ways.split(" | ").map(write);
  return {
    right: [...list(GAP_WAYS.right[lang]), inOtherScript[lang](text)],
    wrong: [...list(GAP_WAYS.wrong[lang]), content],
  };
}

/** The sentence of another item in the same pattern, or one with new words. */
function imitate(
  { hints: { sentenceFrame: frame = "" } }: GEFItem,
  place: number,
  items: readonly GEFItem[],
  lang: TrainingLanguage,
): Written {
  const fill = (fillings: readonly string[]) => fillFrame(frame, fillings);
  const others = items.filter((item) => item.hints.sentenceFrame === frame);
  // The next item with this frame, going round to the first after the last; an item alone with its
  // frame gets its own sentence. The last wrong answer below counts differently, 15 places on and
  // round at 30, so it relies on a level having at least 30 items.
  const { text: sentence } = others[(others.indexOf(items[place]!) + 1) % others.length]!.target;
  const { right, wrong } = writeNewSentences(frame, lang);
  const senseless = ["哈哈", "asdf", "123", lang === "mandarin" ? "不知道" : "唔知"];
  return {
    right: [sentence, ...right, ...right.map((one) => inOtherScript[lang](one.replace("。", "")))],
    wrong: [
      ...wrong,
      ...senseless.map((filling) => fill([filling, filling])),
      ...senseless,
      frame,
      fill(["", ""]),
      `${items[(place + 15) % 30]!.target.text.slice(0, 2)}。`,
    ],
  };
}

/** As `buildGEFItems` makes it; that one brings the engine's screens along, which only a browser can load. */
function toItem(item: NewAphasiaContentItem, isCantonese: boolean): GEFItem {
  const { id, module, level } = item;
  const accepted = isCantonese ? item.acceptableAnswersHant : item.acceptableAnswers;
  return {
    id,
    module,
    stimulus: { type: "text", content: isCantonese ? item.promptHant : item.prompt },
    target: { text: isCantonese ? item.answerHant : item.answer, acceptableVariants: [...accepted] },
    responseType: "writing",
    hints: localizeNewAphasiaHints(item, isCantonese),
    difficulty: level,
    instruction: "",
  };
}

/** The phrases are spoken, and their gaps judged alike. */
const DRILLS = [
  "writing_category_copy",
  "writing_cloze",
  "expression_phrase_practice",
  "writing_sentence_imitation",
] as const;

const listDrillTasks = (lang: TrainingLanguage): Task[] =>
  DRILLS.flatMap((training) =>
    LEVELS.flatMap((level) =>
      listNewAphasiaItems(training, level)
        .map((item) => toItem(item, lang === "cantonese"))
        .map((item, place, items) => {
          // Wrapped in functions so that only the one for this training runs; the others would
          // look for a gap or a frame that the item may not have.
          const written = {
            writing_category_copy: () => copy(item.target.text, lang),
            writing_cloze: () => fillGap(item, lang),
            expression_phrase_practice: () => fillGap(item, lang),
            writing_sentence_imitation: () => imitate(item, place, items, lang),
          }[training]();
          const judge =
            training === "expression_phrase_practice"
              ? evaluatePhrasePracticeTranscriptResponse
              : evaluateWritingResponse;
          return {
            training,
            lang,
            prompt: item.stimulus.content,
            ...written,
            isRight: (text: string) => judge(item, text, lang).isCorrect,
          };
        }),
    ),
  );

const percent = (count: number, all: number) => `${((100 * count) / all).toFixed(1)} %`;

/** Every text, question and sentence of the six writing trainings, answered in the ways of `writtenTexts.ts`. */
export async function benchWrittenAnswers(
  onMisjudged: (task: Task, text: string, right: boolean) => void = () => {},
): Promise<BenchLine[]> {
  const counts = new Map<string, { answers: number; misjudged: number }>();
  for (const task of LANGUAGES.flatMap((lang) => [...listWritingTasks(lang), ...listDrillTasks(lang)])) {
    for (const right of [true, false]) {
      // The name is also the key of the count, so both languages add up in one line. Its first
      // word later picks the goal, so a new wording must still begin with "right" or "wrong".
      const name = `${right ? "right" : "wrong"} answers ${right ? "refused" : "accepted"}, ${task.training}`;
      const count = counts.get(name) ?? { answers: 0, misjudged: 0 };
      counts.set(name, count);
      for (const text of task[right ? "right" : "wrong"]) {
        count.answers++;
        // Correct verdicts are skipped: true for a right answer, false for a wrong one. What
        // remains is a refused right answer or an accepted wrong one.
        if ((await task.isRight(text, right)) === right) continue;
        count.misjudged++;
        onMisjudged(task, text, right);
      }
    }
  }
  return [...counts].map(([name, { answers, misjudged }]) => ({
    name,
    value: percent(misjudged, answers),
    goal: name.startsWith("right") ? "2 %" : "1 %",
  }));
}
