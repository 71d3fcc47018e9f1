// @vitest-environment node
import { getJyutpingCandidates } from "to-jyutping";
import { expect, test } from "vitest";
import type { TrainingLanguage } from "@/core";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import { writeNewSentences } from "../../../../scripts/bench/newSentences";
import { listBroken } from "../items/questionFaults";
import { judgeSentenceImitation } from "../judging/imitation";
import { buildSentenceImitationItem } from ".";
import { SENTENCE_IMITATION_BANK } from "./sentences.bank";

/** For each level: the shortest and the longest sentence, and how many frames keep which words and gaps. */
const LEVELS = [
  { lengths: [4, 8], frames: { "…___。": 30 } },
  { lengths: [6, 10], frames: { "___…。": 18, "…___。": 12 } },
  { lengths: [6, 10], frames: { "…___…。": 12, "…___…___。": 8, "…___。": 10 } },
  {
    lengths: [9, 13],
    frames: { "先___，再___。": 8, "一边___，一边___。": 7, "既___，又___。": 8, "又___，又___。": 7 },
  },
  {
    lengths: [10, 16],
    frames: {
      "因为___，所以___。": 8,
      "如果___，就___。": 7,
      "虽然___，但是___。": 7,
      "不但___，而且___。": 8,
    },
  },
];

/**
 * Both tests below judge by this: keeping the frame is not enough if the judge also names a fault.
 */
const isOwnFrame = (frame: string, text: string, lang: TrainingLanguage) => {
  const { keepsFrame, fault } = judgeSentenceImitation(frame, text, lang);
  return keepsFrame && !fault;
};

// The bank is keyed from 1, so the first entry of LEVELS tests level 1.
test.each(LEVELS.map((level, i) => ({ ...level, level: i + 1 })))(
  "the sentences of level $level are models of their frames",
  ({ level, lengths: [shortest = 0, longest = 0], frames }) => {
    const rows = SENTENCE_IMITATION_BANK[level]!;
    // Each fault carries both texts of its row, so a failure names the sentence to correct. A row
    // also counts itself among those with the same text, hence more than one for a repeat.
    const faults = rows.flatMap(({ model, modelHant, frame, frameHant }) =>
      listBroken({
        "not one sentence": [model, modelHant].some(
          (one) => !/^(\p{Script=Han}+，)?\p{Script=Han}+。$/u.test(one),
        ),
        "too short or too long": [model, modelHant].some(
          (one) => one.length < shortest || one.length > longest,
        ),
        "in the other script": findTraditional(model + frame) + findSimplified(modelHant + frameHant) !== "",
        "a character that Cantonese doesn't have": [...modelHant.replace(/[，。]/g, "")].some(
          (character) => !getJyutpingCandidates(character)[0]?.[1].length,
        ),
        "doesn't fit its own frame":
          !isOwnFrame(frame, model, "mandarin") || !isOwnFrame(frameHant, modelHant, "cantonese"),
        "gaps differ between the languages": frame.split("___").length !== frameHant.split("___").length,
        "twice at its level":
          rows.filter((row) => row.model === model || row.modelHant === modelHant).length > 1,
        "a word that the application avoids": rewriteMedicalTerms(model) !== model,
      }).map((fault) => `${model} ${modelHant}: ${fault}`),
    );
    // Up to level 3 only the shape counts: each run of characters other than gaps and full stops
    // shrinks to one mark, so 我吃___。 becomes …___。 there. Above that, the joining words are the
    // structure and stay.
    const kinds = rows.map(({ frame }) => (level > 3 ? frame : frame.replace(/[^_。]+/g, "…")));
    const counts = Object.fromEntries(
      [...new Set(kinds)].map((kind) => [kind, kinds.filter((one) => one === kind).length]),
    );
    // Faults and counts are compared together, so one failure shows both, and a shape that LEVELS
    // doesn't list fails as well.
    expect({ faults, counts }).toEqual({ faults: [], counts: frames });
  },
);

test.each(["mandarin", "cantonese"] as const)(
  "new sentences in %s are judged right, and what only repeats itself is refused",
  (lang) => {
    // Many rows share a frame at the upper levels; the set has each one judged once per language.
    const frames = new Set(
      Object.values(SENTENCE_IMITATION_BANK)
        .flat()
        .map(({ frame, frameHant }) => (lang === "cantonese" ? frameHant : frame)),
    );
    const misjudged = { right: [] as string[], wrong: [] as string[] };
    const counts = { right: 0, wrong: 0 };
    for (const frame of frames) {
      const written = writeNewSentences(frame, lang);
      for (const kind of ["right", "wrong"] as const) {
        counts[kind] += written[kind].length;
        // Kept are the right sentences that the judge refuses and the wrong ones that it accepts.
        misjudged[kind].push(
          ...written[kind].filter((text) => isOwnFrame(frame, text, lang) !== (kind === "right")),
        );
      }
    }
    // A share of misjudged sentences is tolerated, not a number: of 1000 right ones, 19 pass and
    // 20 fail. The message lists them. If none were written, 0 / 0 is NaN and the test fails too.
    expect(misjudged.right.length / counts.right, misjudged.right.join(" ")).toBeLessThan(0.02);
    expect(misjudged.wrong.length / counts.wrong, misjudged.wrong.join(" ")).toBeLessThan(0.03);
  },
);

test("an item shows the frame of its language", () => {
  // The builder sets no acceptable answers, so these come from the defaults of makeNewAphasiaItem:
  // the model sentence alone, in each script.
  expect(buildSentenceImitationItem("writing_sentence_imitation", 5, 1)).toMatchObject({
    acceptableAnswers: ["因为忘带钥匙，所以他进不了门。"],
    acceptableAnswersHant: ["因為冇帶鎖匙，所以佢入唔到屋。"],
    hints: {
      category: "逻辑复句",
      sentenceFrame: "因为___，所以___。",
      sentenceFrameHant: "因為___，所以___。",
    },
  });
});
