/*
 * Builds a listening question with two near-sounding choices: the level picks the label, the
 * contrast tag and the pool of pairs, while the index picks the pair and decides which of its two
 * words is spoken as the answer.
 */
import { makeNewAphasiaItem, type NewAphasiaItemBuilder, pickFromNewAphasiaPool } from "../items/makeItem";
import { NEAR_SOUND_PAIRS } from "./pairs.bank";

/** From level 1 up. */
const SPEECH_DISCRIMINATION_LEVELS = [
  { label: "声母", contrastTag: "initial_consonant" },
  { label: "韵母", contrastTag: "final_vowel" },
  { label: "单音节近音", contrastTag: "single_syllable_near_sound" },
  { label: "双音节近音词", contrastTag: "two_syllable_near_word" },
  { label: "句中近音关键词", contrastTag: "sentence_keyword_near_sound" },
];
const SENTENCE_LEVEL = 5;

/** The voice says the answer; the learner finds it among the two. */
export const buildSpeechDiscriminationItem: NewAphasiaItemBuilder = (module, level, index) => {
  // Levels count from 1 and the table from 0, so level 1 reads entry 0. A level outside 1 to 5
  // finds no entry and throws here.
  const { label, contrastTag } = SPEECH_DISCRIMINATION_LEVELS[level - 1]!;
  const [word, wordHant, nearWord, nearWordHant] = pickFromNewAphasiaPool(NEAR_SOUND_PAIRS[level]!, index);
  const options = [
    { text: word, textHant: wordHant },
    { text: nearWord, textHant: nearWordHant },
  ];
  // Below level 5 the answer alternates: index 2 asks for the first word of its pair, index 3 for
  // the second. At level 5 it is the first at any index.
  const saysNearWord = level !== SENTENCE_LEVEL && index % 2 === 1;
  const answer = options[saysNearWord ? 1 : 0]!;
  return makeNewAphasiaItem({
    module,
    level,
    index,
    subtype: label,
    prompt: "听语音，选择你听到的音或词。",
    promptHant: "聽語音，選擇你聽到嘅音或者詞。",
    answer: answer.text,
    answerHant: answer.textHant,
    options,
    instruction: "辨认近音、声调或最小对立词。",
    instructionHant: "辨認近音、聲調或者最小對立詞。",
    // The Cantonese hints are found by the slash and by the answer's first character.
    hints: { category: label, feature: `${word} / ${nearWord}`, firstSound: answer.text[0]! },
    scoringTags: ["phoneme_discrimination", "near_sound", contrastTag],
  });
};
