const CHINESE_NUMERALS = ["零", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十"] as const;

/** 0 to 10 become their numeral; longer numbers are read digit by digit. */
export function digitsToChineseNumerals(text: string): string {
  return text.replace(/[0-9]+/g, (digits) =>
    digits === "10" ? CHINESE_NUMERALS[10] : digits.replace(/[0-9]/g, (digit) => CHINESE_NUMERALS[+digit]!),
  );
}

/** In one piece, or in groups: 2345 6789, 138-1234-5678. */
const TELEPHONE_NUMBER = /[0-9]{7,}|\b[0-9]{3,4}([ -])[0-9]{4}(?:\1[0-9]{4})?\b/g;

/** For a voice, which says a long number in millions: a telephone number is said digit by digit. */
export const spellTelephoneNumbers = (text: string): string =>
  text.replace(TELEPHONE_NUMBER, digitsToChineseNumerals);
