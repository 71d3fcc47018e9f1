import { randomShuffle } from "@/content";
import { PICTURE_SCENE_BANK, type PictureScene } from "./scenes";

const SCENES_PER_SET = 5;

/** Up to `count` scenes of a level, drawn afresh at every call. */
export function pickSceneItemIds(level: number, count = SCENES_PER_SET): string[] {
  const scenes = PICTURE_SCENE_BANK.filter((scene) => scene.level === level);
  return randomShuffle(scenes)
    .slice(0, count)
    .map(({ id }) => String(id));
}

/** The scenes of one set. A cloud room names its own, from whatever level. */
export function resolveScenes(level: number, cloudItemIds: readonly string[] = []): PictureScene[] {
  const ids = cloudItemIds.length > 0 ? cloudItemIds : pickSceneItemIds(level);
  return ids.flatMap((id) => PICTURE_SCENE_BANK.find((scene) => String(scene.id) === id) ?? []);
}
