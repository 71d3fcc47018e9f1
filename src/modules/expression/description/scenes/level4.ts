/*
 * Holds scene data in which every text stands twice, in Mandarin and, under the names ending in
 * Hant, in Cantonese. Without reference key words, getSceneTexts takes the description as the
 * reference.
 */
import type { PictureScene } from "./types";

export const LEVEL_4_SCENES: readonly PictureScene[] = [
  {
    id: 78,
    title: "让座",
    titleHant: "讓座",
    img: "/images/scene_giveseat.jpg",
    description: "男士在公交车上给奶奶让座",
    descriptionHant: "男人喺巴士度讓位畀婆婆",
    level: 4,
    prompts: {
      person: "谁站起来了，谁要坐下？",
      time: "现在车上人多吗？",
      place: "他们在什么车上？",
      action: "男士站起来做什么？",
      process: "男士是怎么请奶奶坐下的？",
      reason: "他为什么要把座位让给奶奶？",
    },
    promptsHant: {
      person: "邊個企起身，邊個要坐低？",
      time: "而家車上面多唔多人？",
      place: "佢哋喺咩車度？",
      action: "個男人企起身做咩？",
      process: "個男人點樣請婆婆坐低？",
      reason: "點解佢要讓個位畀婆婆？",
    },
  },
];
