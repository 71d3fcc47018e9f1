const KANA = /[\u3040-\u30ff]/;

/** What is in brackets is a remark, or stands for what should be there. */
export const withoutAsides = (text: string): string =>
  text.replace(/[（(【〔[][^（()）】【〔〕[\]]*[）)】〕\]]?/g, "").trim();

/** Nobody here practises in another language. */
export const readChinese = (text: unknown): string =>
  typeof text === "string" && /\p{Script=Han}/u.test(withoutAsides(text)) && !KANA.test(text)
    ? text.trim()
    : "";

/** The one word that was asked for, whatever marks stand around it. */
export function readWord<Word extends string>(reply: string, ...words: Word[]): Word | undefined {
  const said = reply.replace(/<\/?answer>|```\w*|\P{L}/giu, "").toUpperCase();
  return words.find((word) => word === said);
}

/** What models write where they have nothing to write. */
export const saysNothing = (text: string): boolean =>
  /^(?:[无無]|[暂暫][无無]|不[详詳明]|未知|不[适適]用|(?:文中|材料中?|[资資]料中?)?未(?:提及|找到)(?:相[关關])?(?:[内內]容|信息|[资資][料訊])?|na|null|none|undefined|unknown|notmentioned|notfound)?$/i.test(
    text.replace(/[^\p{L}\p{N}]/gu, ""),
  );

/** A story is told in several sentences. */
export const readStory = (text: string): string =>
  /[。！？][^。！？]+[。！？]/.test(text) && text.length >= 20 ? readChinese(text) : "";

const LONGEST_VERSE = 14;

/** Two verses at least, none of them long. */
export function readVerses(text: string): string {
  const verses = text.match(/\p{L}+/gu) ?? [];
  const isSong = verses.length > 1 && verses.every((verse) => verse.length <= LONGEST_VERSE);
  return isSong ? readChinese(text) : "";
}

/** Handwriting, of which any words may stand on paper. Asked for no marks, a model sets them in its remarks. */
export function readWritten(text: string): string {
  const written = withoutAsides(text);
  const plain = /^[“「"]([^”“」「"]*)[”」"][。.]?$/.exec(written)?.[1] ?? written;
  return KANA.test(plain) ? "" : plain;
}
