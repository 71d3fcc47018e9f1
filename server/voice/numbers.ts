import { digitsToChineseNumerals, spellTelephoneNumbers } from "../../src/language/text/numerals";

/** Said digit by digit, as telephone numbers are: a year, a parcel's code. */
const DIGIT_BY_DIGIT = /\d{4}(?=年)|(?<=[码碼])\d+/g;

/** 104 is 一百零四; the synthesizer leaves the zero out, and people hear 140. */
const ZEROS_INSIDE = /([1-9]0+)([1-9]\d*)/g;

/** Signs that the synthesizer passes over, and 2 of something, which it takes for the number two. */
const AS_SAID: readonly (readonly [written: RegExp, said: string])[] = [
  [/(?<=\d),(?=\d{3})/g, ""],
  [/-[¥$](\d+)/g, "减$1元"],
  [/[¥$](\d+)/g, "$1元"],
  [/(?<=\d)[:：](?:00|(?=\d\d))/g, "点"],
  [/(?<=(?<![\d-])\d\d?|点)-(?=\d\d?(?![\d-]))/g, "到"],
  [
    /(?<![\d第.])2(?= ?(?:分[钟鐘]|[元蚊个個把支片条條粒秒小次米堂节節步周星只隻本杯碗点點时時张張件位包盒]))/g,
    "两",
  ],
];

export const writeOutNumbers = (text: string): string =>
  AS_SAID.reduce(
    (changed, [written, said]) => changed.replace(written, said),
    spellTelephoneNumbers(text.replace(DIGIT_BY_DIGIT, digitsToChineseNumerals)),
  ).replace(ZEROS_INSIDE, (_, start: string, rest: string) => `${start}${"0".repeat(rest.length)}零${rest}`);
