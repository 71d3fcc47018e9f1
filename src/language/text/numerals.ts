const CHINESE_NUMERALS = ["零", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十"];

/** 0 to 10 become their numeral; longer numbers are read digit by digit. */
export function digitsToChineseNumerals(text: string): string {
  return text.replace(/[0-9]+/g, (digits) =>
    digits === "10" ? CHINESE_NUMERALS[10]! : digits.replace(/[0-9]/g, (digit) => CHINESE_NUMERALS[+digit]!),
  );
}

const PLACES: Readonly<Record<string, number>> = { 十: 10, 百: 100, 千: 1000 };

/** "八十五分" becomes "85分", "二零二六" 2026. */
export const numeralsToDigits = (text: string): string =>
  text.replace(/[〇零一二两兩三四五六七八九十百千]+/g, (numeral) => {
    let sum = 0;
    let digits = 0;
    for (const sign of numeral) {
      const place = PLACES[sign];
      sum += place ? (digits || 1) * place : 0;
      digits = place ? 0 : digits * 10 + Math.max(0, CHINESE_NUMERALS.indexOf(sign.replace(/[两兩]/, "二")));
    }
    return String(sum + digits);
  });

/** In one piece, or in groups: 2345 6789, 138-1234-5678. */
const TELEPHONE_NUMBER = /[0-9]{7,}|\b[0-9]{3,4}([ -])[0-9]{4}(?:\1[0-9]{4})?\b/g;

/** For a voice, which says a long number in millions: a telephone number is said digit by digit. */
export const spellTelephoneNumbers = (text: string): string =>
  text.replace(TELEPHONE_NUMBER, digitsToChineseNumerals);
