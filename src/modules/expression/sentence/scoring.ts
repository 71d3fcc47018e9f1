/** How well chosen words make a sentence, each 0-100. */
export interface SentenceScores {
  /** The keywords that are there. */
  semantic_score: number;
  /** The order of the keywords. */
  syntax_score: number;
  /** The words that belong to the model sentence. */
  lexical_score: number;
  /** The number of words. */
  fluency_score: number;
}

const toPercent = (part: number, whole: number): number => Math.round((100 * part) / whole);

export function scoreWordBankSentence(
  words: readonly string[],
  targetSentence: string,
  keywords: readonly string[],
): SentenceScores {
  const sentence = words.join("");
  const targetWords = targetSentence.split(" ");
  const places = keywords.map((keyword) => sentence.indexOf(keyword)).filter((place) => place >= 0);
  const inOrder = places.every((place, index) => index === 0 || place >= places[index - 1]!);
  const known = words.filter((word) => targetWords.includes(word));
  return {
    semantic_score: keywords.length ? toPercent(places.length, keywords.length) : 100,
    syntax_score: places.length === 0 ? 0 : inOrder ? 100 : 40,
    lexical_score: toPercent(known.length, targetWords.length),
    fluency_score: Math.max(0, 100 - 15 * Math.abs(words.length - targetWords.length)),
  };
}

/** There are many ways to build a sentence; what counts is that its meaning is there. */
export const passesSentenceScores = ({ semantic_score, syntax_score }: SentenceScores): boolean =>
  semantic_score >= 60 && syntax_score >= 40;

/** One odd word slips in easily; whoever lays down all that there is has built no sentence. */
const MOST_STRANGE_WORDS = 1;

export const isSentenceBuilt = (
  words: readonly string[],
  targetSentence: string,
  scores: SentenceScores,
): boolean => {
  const sentence = targetSentence.replaceAll(" ", "");
  const strange = words.filter((word) => !sentence.includes(word));
  return passesSentenceScores(scores) && strange.length <= MOST_STRANGE_WORDS;
};

/** The mean of the scores, 0-1. */
export function getSentenceConfidence(scores: SentenceScores): number {
  const { semantic_score, syntax_score, lexical_score, fluency_score } = scores;
  return Math.round((semantic_score + syntax_score + lexical_score + fluency_score) / 4) / 100;
}
