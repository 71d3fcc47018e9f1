// A handful of words in place of the whole lexicon, so that tests show every word they depend on.

const WORDS = {
  mandarin: [
    ["fruit_apple", "苹果", "píng guǒ", "水果"],
    ["fruit_banana", "香蕉", "xiāng jiāo", "水果"],
    ["animal_horse", "马", "mǎ", "动物", "跑得快，能骑"],
    ["object_bottle", "瓶子", "píng zi", "物品"],
    ["food_milk", "牛奶", "niú nǎi", "食物"],
    ["object_twin", "苹果", "píng guǒ", "物品"],
  ],
  cantonese: [
    ["fruit_apple", "蘋果", "ping4 gwo2", "生果"],
    ["fruit_banana", "香蕉", "hoeng1 ziu1", "生果"],
    ["number_five", "五", "ng5", "數字"],
  ],
} as const;

/**
 * Looked up by concept id alone, so the apple's variants, though in Simplified characters, are
 * returned for both languages.
 */
const MAPPINGS: Record<string, { asrVariants: string[]; commonErrors: string[]; acceptThreshold: number }> = {
  fruit_apple: { asrVariants: ["苹果", "平果"], commonErrors: ["苹罗", "冰果"], acceptThreshold: 0.6 },
};

/**
 * Whatever isn't "mandarin" gets the Cantonese words, so an unknown language never leads to a
 * missing table.
 */
const tableOf = (lang: string) => (lang === "mandarin" ? "mandarin" : "cantonese");

/**
 * Built once on loading, after WORDS, which toEntries reads. Every lookup hands out these same
 * objects: a test that changes an entry changes it for later tests too.
 */
const LEXICONS = {
  mandarin: toEntries("mandarin"),
  cantonese: toEntries("cantonese"),
};

function toEntries(lang: "mandarin" | "cantonese") {
  // Only the horse has a fifth value; the other rows fall back to an empty feature.
  return WORDS[lang].map(([conceptId, word, romanization, categoryName, feature = ""]) => ({
    conceptId,
    lang,
    word,
    romanization,
    categoryName,
    hints: { category: categoryName, feature, firstSound: word.charAt(0) },
  }));
}

export const getLexicon = (lang: string) => LEXICONS[tableOf(lang)];
/**
 * Goes by id and not by word, since fruit_apple and object_twin are both 苹果. An id that the
 * language lacks, such as animal_horse in Cantonese, gives undefined.
 */
export const getLexiconEntry = (conceptId: string, lang: string) =>
  getLexicon(lang).find((entry) => entry.conceptId === conceptId);
export const getLexiconByCategory = (lang: string, categoryName: string) =>
  getLexicon(lang).filter((entry) => entry.categoryName === categoryName);
export const getAsrMappingEntry = (conceptId: string, lang: string) => {
  const mapping = MAPPINGS[conceptId];
  if (!mapping) return undefined;
  // Takes the variants out and keeps commonErrors and acceptThreshold together as the tolerance.
  const { asrVariants, ...aphasiaTolerance } = mapping;
  return { conceptId, lang, asrVariants, aphasiaTolerance };
};
/**
 * With no other names, an index built from this lexicon holds just the words and their variants.
 */
export const getOtherNames = () => [];
