/*
 * Builds the items in which a sound is heard and its picture chosen. Index and level settle the
 * sound, a seeded shuffle settles the wrong answers, and the level settles how many there are and
 * which recording plays. Nothing here depends on chance or on earlier calls, so the same arguments
 * give the same choices on every device.
 */
import { seededShuffle } from "@/content";
import { makeNewAphasiaItem, type NewAphasiaItemBuilder } from "../items/makeItem";
import { ENVIRONMENT_SOUNDS, SOUND_IMAGE_MAP, SOUNDS_ALIKE, type SoundKey } from "./sounds.bank";

const SOUND_DISCRIMINATION_SUBTYPES = [
  "常见单声源",
  "居家/公共场所",
  "自然声/动物声",
  "相近场景声",
  "听声判断场景逻辑",
];

const REQUIREMENT = "app-assets/sounds/environment/ 下的 2-6 秒授权 MP3 环境音，44.1/48kHz，无人声提示。";

/** Every level has a recording of its own, so that nobody learns a recording instead of the sound. */
const environmentSoundPath = (key: string, level: number) =>
  `/sounds/environment/${key.split("/").at(-1)}${String(level).padStart(2, "0")}.mp3`;

/**
 * The right answer is included: level 1 offers one wrong picture, levels 2 and 3 offer three, and
 * higher ones five.
 */
const soundOptionCount = (level: number) => (level === 1 ? 2 : level <= 3 ? 4 : 6);

/**
 * With 36 sounds, level 1 starts at place 2 and item 36 lands on (36 + 1) % 36 = 1, so a full
 * round has no repeats.
 */
export const buildSoundDiscriminationItem: NewAphasiaItemBuilder = (module, level, index) => {
  // Each level meets every sound once, and begins one further on.
  const sound = ENVIRONMENT_SOUNDS[(index + level) % ENVIRONMENT_SOUNDS.length]!;
  // The seed names the item in full. Changing any part of it would give existing items other wrong
  // answers.
  const others = seededShuffle(
    ENVIRONMENT_SOUNDS.filter(({ key }) => key !== sound.key),
    `${module}:L${level}:${index}:${sound.key}:distractors`,
  );
  const isAlike = (key: SoundKey) =>
    SOUNDS_ALIKE.some((alike) => alike.includes(sound.key) && alike.includes(key));
  // With two pictures, a sound like the right one would leave too little to go by. Later levels
  // may offer such sounds.
  const offered = level === 1 ? others.filter(({ key }) => !isAlike(key)) : others;
  const choices = [sound, ...offered.slice(0, soundOptionCount(level) - 1)];
  const stimulusAudio = environmentSoundPath(sound.key, level);
  return makeNewAphasiaItem({
    module,
    level,
    index,
    subtype: SOUND_DISCRIMINATION_SUBTYPES[level - 1]!,
    prompt: "听声音，选择你听到的内容。",
    promptHant: "聽聲音，選擇你聽到嘅內容。",
    answer: sound.label,
    answerHant: sound.labelHant,
    options: choices.map(({ key, label, labelHant }) => ({
      text: label,
      textHant: labelHant,
      imageUrl: SOUND_IMAGE_MAP[key],
    })),
    instruction: "听声音辨认场景或自然声音。",
    instructionHant: "聽聲音辨認場景或自然聲音。",
    hints: { category: sound.groupLabel, feature: sound.label, firstSound: sound.label[0]! },
    stimulusAudio,
    resources: [
      {
        id: `${module}_${level}_${index}_sound`,
        filePath: stimulusAudio,
        type: "sound_effect",
        status: "ready",
        requiredByUser: false,
        requirement: REQUIREMENT,
      },
    ],
    scoringTags: ["auditory_discrimination", "scene_sound"],
  });
};
