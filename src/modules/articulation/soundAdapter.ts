import type { TrainingLanguage } from "@/core";
import { createSpeechEvaluator, type GEFAdapter, type GEFEvaluationResult, type GEFItem } from "@/engine";
import { digitsToChineseNumerals, getHomophones, soundAlikeButForTone, withoutPunctuation } from "@/language";
import { judgeSpokenItem, retypeError } from "@/modules/shared";
import { recognizeSpeech } from "@/speech";
import { withTone } from "./anotherTone";

export type SoundJudge = NonNullable<GEFAdapter["evaluation"]>["evaluate"];

/** For sounds to say after a model: help comes while the learner tries, but no item ends over its time. */
export const createSoundAdapter = (
  evaluate: SoundJudge,
  practice?: NonNullable<GEFAdapter["reporting"]>["practice"],
): GEFAdapter => ({
  taskType: "speech",
  timing: { getTimeoutMs: () => 0, onTimeout: () => "hint_escalate", ambientMode: "breathing_glow" },
  evaluation: { evaluate },
  ...(practice && { reporting: { practice } }),
});

/**
 * What was heard, in the target's own characters. A recognizer writes the same sounds in many ways, and in Cantonese in
 * either script.
 */
function spellLikeTarget(target: string, heard: string, lang: TrainingLanguage): string {
  // Chinese words that it took for English ones are known by their spaces.
  if (!/\p{Script=Han}/u.test(heard)) return heard;
  const characters = [...target];
  let place = 0;
  return heard.replace(/[\p{L}\p{N}]/gu, (character) => {
    const here = characters[place++];
    if (characters.includes(character)) return character;
    const alike = getHomophones(character, lang);
    if (here && alike.includes(here)) return here;
    return characters.find((other) => alike.includes(other)) ?? character;
  });
}

/** How recognizers write vowels that are called out by themselves, where dictionaries read those characters otherwise. */
const CALLS: Readonly<Record<TrainingLanguage, Readonly<Record<string, string>>>> = {
  mandarin: { 衣: "咦", 啊: "呵", 噢: "哦喔", 鹅: "呃恶", 奥: "嗷" },
  cantonese: { 夜: "誒诶欸", 柯: "喔屙", 澳: "哦", 矮: "哎", 飛: "誒诶欸" },
};

/** A vowel has no tone of its own, and who holds it for long is written down as saying it several times. */
function spellLikeVowel(target: string, heard: string, lang: TrainingLanguage): string {
  const sounds = [...digitsToChineseNumerals(withoutPunctuation(heard))];
  const isCalled = (sound: string) =>
    soundAlikeButForTone(sound, target, lang) || !!CALLS[lang][target]?.includes(sound);
  const isVowel = sounds.length > 0 && sounds.every(isCalled);
  return isVowel ? target : heard;
}

const createEvaluator = (spell: typeof spellLikeTarget) =>
  createSpeechEvaluator({
    isExact: true,
    hasModel: true,
    recognizeSpeech: async (audio, mimeType, options) => {
      const recognition = await recognizeSpeech(audio, mimeType, options);
      const { lang = "mandarin", targetWord = "" } = options ?? {};
      return { ...recognition, text: spell(targetWord, recognition.text, lang) };
    },
  });

const JUDGES = { word: createEvaluator(spellLikeTarget), vowel: createEvaluator(spellLikeVowel) };

/** "Oh" is a hesitation, but not where a vowel is asked for: there it is another vowel. "I don't know" isn't. */
function asOtherVowel(result: GEFEvaluationResult): GEFEvaluationResult {
  const isOneSound = new Set(withoutPunctuation(result.actual)).size === 1;
  return result.errorType === "no_response" && isOneSound ? retypeError(result, "phonemic") : result;
}

/** Only the sounds count: neither the characters that the recognizer chose for them nor any punctuation. */
export const createSoundJudge =
  (
    lang: TrainingLanguage,
    getRomanization?: (item: GEFItem) => string,
    sound: keyof typeof JUDGES = "word",
  ): SoundJudge =>
  async (item, input, context) => {
    const result = await judgeSpokenItem(item, input, context, {
      lang,
      target: withoutPunctuation(item.target.text),
      romanization: getRomanization?.(item),
      trustsPronunciation: true,
      words: "given",
      judge: JUDGES[sound],
    });
    return {
      ...(sound === "vowel" ? asOtherVowel(result) : withTone(result, lang)),
      target: item.target.text,
    };
  };
