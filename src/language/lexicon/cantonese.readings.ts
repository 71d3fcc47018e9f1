import type { OwnReading } from "./table";

/** Where the table's Jyutping differs on purpose from the dictionary library that the tests compare with. */
export const CANTONESE_OWN_READINGS: readonly OwnReading[] = [
  {
    words: "桃 魚 鹿 袋 碟 糖 衣帽架 X光片",
    reason: "the word is said with the high rising tone in everyday speech",
  },
  { words: "攬", reason: "to hug is laam2; laam5 is the literary reading" },
  { words: "坐", reason: "co5 is the spoken reading, zo6 the literary one" },
  { words: "爆谷", reason: "爆 is said baau3" },
  { words: "抽油煙機", reason: "油 rises only where it means soy sauce or paint" },
  { words: "3D打印機", reason: "the digit is said, so it is written as its syllable" },
];
