import type { TrainingLanguage } from "@/core";
import { getLexicon, getOtherNames } from "@/language";
import { PICTURE_SCENE_BANK, type PictureScene } from "../scenes";
import { normalize } from "./shareTold";
import type { Idea } from "./types";

const getTitle = ({ title, titleHant }: PictureScene, language: TrainingLanguage) =>
  normalize(language === "cantonese" ? titleHant : title, language);

/** A verb by itself names an action only where it goes on: 在跑, 跑緊. Normalized, both are 在跑. */
const GOES_ON: Readonly<Record<TrainingLanguage, readonly [RegExp, string]>> = {
  mandarin: [/正(?!在)/g, "在"],
  cantonese: [/喺度|(?=\p{L}[緊紧](?![張张]))/gu, "在"],
};

const actions = new Map<TrainingLanguage, readonly string[]>();

/** All that people are known to do, in the lexicon and in the pictures: 跑步, 在跑. */
function listActions(language: TrainingLanguage): readonly string[] {
  const known = actions.get(language);
  if (known) return known;
  const named = getLexicon(language)
    // 坐, 看 and 想 go with whatever else somebody does.
    .filter(({ conceptId, word }) => /^(action|sport)_/.test(conceptId) && word.length > 1)
    .flatMap(({ word }) => [word, ...getOtherNames(word, language)])
    .map((name) => normalize(name, language))
    .map((name) => (name.length > 1 ? name : `在${name}`));
  const shown = PICTURE_SCENE_BANK.filter(({ level }) => level < 3).map((scene) => getTitle(scene, language));
  const all = [...new Set([...named, ...shown])];
  actions.set(language, all);
  return all;
}

/** What is done in a scene begins as its title does: 睡 of 睡觉. Where more is going on, nothing is another action. */
function findOwnAction(
  scene: PictureScene,
  ideas: readonly Idea[],
  language: TrainingLanguage,
): readonly string[] | undefined {
  if (ideas.length > 3) return undefined;
  const title = getTitle(scene, language);
  return ideas
    .filter(([, , kind]) => kind !== "who")
    .map(([mandarin, cantonese]) => (language === "cantonese" ? cantonese : mandarin).split(" "))
    .map((wordings) => wordings.map((wording) => normalize(wording, language)))
    .find((wordings) => wordings.some((wording) => title.startsWith(wording)));
}

/** Whether an account has people do something else than in the picture, and nothing of what they do there. */
export function tellsOtherAction(
  sceneId: number,
  ideas: readonly Idea[],
  account: string,
  language: TrainingLanguage,
): boolean {
  const scene = PICTURE_SCENE_BANK.find(({ id }) => id === sceneId)!;
  const own = findOwnAction(scene, ideas, language);
  if (!own) return false;
  const text = normalize(account.replace(...GOES_ON[language]), language);
  const others = listActions(language).filter(
    (action) =>
      text.includes(action) && !own.some((wording) => action.replace(/^在/, "").startsWith(wording)),
  );
  const rest = others.reduce((left, action) => left.replaceAll(action, "|"), text);
  return others.length > 0 && !own.some((wording) => rest.includes(wording));
}
