import { CUE_IMAGE_FALLBACKS, CUE_IMAGE_RULES } from "./rules.table";

interface CueImageChoice {
  url: string;
  quality: "exact_action" | "exact_object";
}

const stripCuePunctuation = (text: string): string => text.replace(/[，。！？、\s]/g, "");

/** Neighbouring items of one kind get different pictures. */
const pickCueImageFromList = (pictures: readonly string[], text: string, index: number): string =>
  pictures[([...stripCuePunctuation(text)].length + index - 1) % pictures.length]!;

/** The picture beside a prompt: the same in every session and in both languages, whose simplified texts decide. */
export function selectCueImage(answer: string, cue: string, level: number, index: number): CueImageChoice {
  if (cue.includes("出门前，穿") && answer === "鞋") {
    return { url: "/images/scene_putshoes.jpg", quality: "exact_action" };
  }
  const text = `${cue} ${answer}`;
  const [, quality = "exact_action", ...pictures] =
    CUE_IMAGE_RULES.find(([pattern]) => pattern.test(text)) ?? [];
  const list = pictures.length > 0 ? pictures : CUE_IMAGE_FALLBACKS[level - 1]!;
  return { url: `/images/${pickCueImageFromList(list, text, index)}`, quality };
}
