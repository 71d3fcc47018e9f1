import { inCommonSpelling, inOneSpelling } from "@/language";

const TEMPLATES: readonly (readonly [connectives: RegExp, template: string])[] = [
  [/先.*(再|然后|然後)/s, "先___，再___。"],
  [/如果.*就/s, "如果___，就___。"],
  [/(因为|因為).*所以/s, "因为___，所以___。"],
  [/(虽然|雖然).*但是/s, "虽然___，但是___。"],
  [/不但.*而且/s, "不但___，而且___。"],
  [/(一边.*一边|一邊.*一邊)/s, "一边___，一边___。"],
  [/既.*又/s, "既___，又___。"],
  [/又.*又/s, "又___，又___。"],
];

/** The sentence pattern that a hint asks for. */
export function deriveSentenceFrame(hint: string): string {
  const frame = hint
    .replace(/^场景：[^。]+。/, "")
    .replace(/^場景：[^。]+。/, "")
    .replace(/[写寫]2句[：:。]?/g, "")
    .trim();
  if (!frame) return hint;
  if (frame.includes("__")) return frame;
  return TEMPLATES.find(([connectives]) => connectives.test(frame))?.[1] ?? frame;
}

/** Whether the pattern joins two halves, each of which tells something: 因为___，所以___。 */
export const joinsHalves = (hint: string): boolean =>
  TEMPLATES.some(([connectives]) => connectives.test(deriveSentenceFrame(hint)));

/** Words that join clauses, with others that join them alike. Nothing stands within them. */
const CONNECTIVES: Readonly<Record<string, string>> = {
  因为: "因为",
  所以: "所以",
  如果: "如果",
  虽然: "虽然",
  但是: "但(?:是|系)?|可是|不过",
  不但: "不但|不仅|不单止",
  而且: "而且",
  一边: "一边",
  再: "再|然后|跟住",
};

/** 奶奶在厨房煮面条 keeps to 奶奶煮___: something may stand between the words of a frame. */
const toPattern = (words: string): string =>
  CONNECTIVES[words] ??
  // 喺, which compares as 响, is also written 係.
  [...words].map((word) => (word === "响" ? "[响系]" : word)).join(".{0,4}?");

/** What a text puts into the gaps of a frame, as compared; nothing if it doesn't keep to the frame. */
export function findFillings(frame: string, text: string): readonly string[] | undefined {
  const [before = "", ...others] = frame.split(/_{2,}/).map(inCommonSpelling).map(toPattern);
  const gaps = others.map((words) => `(.+?)(${words})`).join("");
  const pattern = `^(${before && `.*?(?:${before})`})${gaps}${others.at(-1) === "" ? "$" : ""}`;
  const pieces = new RegExp(pattern, "u").exec(inCommonSpelling(text))?.slice(1);
  if (!pieces) return undefined;
  // The same characters in the learner's own spelling. One that is rare takes two places in a string.
  const written = [...inOneSpelling(text)];
  const startOf = (place: number) => [...pieces.slice(0, place).join("")].length;
  return pieces.flatMap((_, place) =>
    place % 2 === 1 ? written.slice(startOf(place), startOf(place + 1)).join("") : [],
  );
}
