import type { Look } from "./figure";

/** The people who turn up in the pictures again and again; change one with `{ ...MAN, top: "#c95a7b" }`. */
/** Who does the mouth exercises, and speaks on the communication board. */
export const LEARNER = { hairColour: "#5f646f", top: "#2f8f83", bottom: "#4b5560" } satisfies Look;
export const MAN: Look = { top: "#3f8fd2" };
export const FRIEND: Look = { top: "#5d9b7c", bottom: "#4b5560" };
export const WOMAN: Look = { woman: true, hair: "bob", top: "#e0704f", bottom: "#4b5878" };
export const LADY: Look = { woman: true, hair: "long", top: "#f0b145", bottom: "#6a5a8c" };
export const OLD_MAN: Look = { age: "old", hair: "thin", top: "#5d9b7c", bottom: "#6b6257" };
export const OLD_WOMAN: Look = {
  age: "old",
  woman: true,
  hair: "bun",
  top: "#a56aa8",
  bottom: "#5b5470",
  glasses: true,
};
export const BOY: Look = {
  age: "child",
  top: "#f0b145",
  bottom: "#4f86c6",
  wears: "shorts",
  sleeves: "short",
};
export const GIRL: Look = {
  age: "child",
  woman: true,
  hair: "ponytail",
  top: "#e88b9c",
  bottom: "#6a5a8c",
  wears: "skirt",
  sleeves: "short",
};
