import { Converter } from "opencc-js";

/** Spoken words that the library, which was made for written Chinese, takes for others. */
const SPOKEN = [
  ["係", /(?<![體派聯維語星世學嫡譜])[系繫](?![統列數])/g],
  ["隻", /(?<!不)只(?![係有要會可能好需想])/g],
  ["枱", /(?<=[張書飯餐茶圓妝拍])[台檯臺]|[台檯臺](?=[燈布面底])|^[台檯臺]$/g],
  ["晒", /曬(?![太衫被乾傷黑])/g],
  ["吓", /嚇(?![親死到人])/g],
  ["沖", /衝(?=[個咗杯涼茶水奶])/g],
  ["乾", /(?<![骨才能主樹軀])幹(?![線部勁事])/g],
  ["郁", /(?<![抑憂陰])鬱/g],
];

/** Its standard forms, and what people in Hong Kong type. */
const TYPED = new Map(
  Array.from("揾搵 牀床 麪麵 峯峰 説說 温溫 户戶 葱蔥 羣群 悦悅".split(" "), ([from, to]) => [from, to]),
);

let convert;

/** What was heard in Cantonese, which the model writes in simplified characters. Judging doesn't depend on it. */
export function asHongKongWrites(text) {
  // Its dictionaries take a second, and most learners never need them.
  convert ??= Converter({ from: "cn", to: "hk" });
  const typed = Array.from(convert(text), (character) => TYPED.get(character) ?? character).join("");
  return SPOKEN.reduce((written, [word, where]) => written.replace(where, word), typed);
}
