import { generateToneCharacterItems, type ToneItem } from "@/content";
import type { Level } from "@/core/ui";

type Row = readonly [character: string, reading: string, tone: number];

/** Every character is read in one way when it stands alone, so that the model voice says the tone that is drawn. */
// biome-ignore format: a syllable in its tones a line
const MANDARIN: Readonly<Record<Level, readonly Row[]>> = {
  1: [["衣", "yī", 1], ["姨", "yí", 2], ["椅", "yǐ", 3], ["亿", "yì", 4]],
  2: [["汤", "tāng", 1], ["糖", "táng", 2], ["躺", "tǎng", 3], ["烫", "tàng", 4]],
  3: [
    ["飞", "fēi", 1], ["肥", "féi", 2], ["费", "fèi", 4],
    ["微", "wēi", 1], ["围", "wéi", 2], ["伟", "wěi", 3], ["胃", "wèi", 4],
  ],
  4: [
    ["鸡", "jī", 1], ["急", "jí", 2], ["挤", "jǐ", 3], ["寄", "jì", 4],
    ["七", "qī", 1], ["骑", "qí", 2], ["起", "qǐ", 3], ["气", "qì", 4],
  ],
  5: [
    ["烟", "yān", 1], ["盐", "yán", 2], ["眼", "yǎn", 3], ["雁", "yàn", 4],
    ["秧", "yāng", 1], ["羊", "yáng", 2], ["养", "yǎng", 3], ["样", "yàng", 4],
  ],
};

// biome-ignore format: a syllable in its tones a line
const CANTONESE: Readonly<Record<Level, readonly Row[]>> = {
  1: [["詩", "si1", 1], ["史", "si2", 2], ["試", "si3", 3], ["時", "si4", 4], ["市", "si5", 5], ["事", "si6", 6]],
  2: [["膚", "fu1", 1], ["苦", "fu2", 2], ["褲", "fu3", 3], ["扶", "fu4", 4], ["婦", "fu5", 5], ["父", "fu6", 6]],
  3: [["冬", "dung1", 1], ["凍", "dung3", 3], ["動", "dung6", 6], ["書", "syu1", 1], ["樹", "syu6", 6], ["豬", "zyu1", 1]],
  4: [["湯", "tong1", 1], ["燙", "tong3", 3], ["堂", "tong4", 4], ["老", "lou5", 5], ["路", "lou6", 6], ["霧", "mou6", 6]],
  5: [["班", "baan1", 1], ["板", "baan2", 2], ["辦", "baan6", 6], ["九", "gau2", 2], ["夠", "gau3", 3], ["求", "kau4", 4]],
};

const toItems = (levels: Readonly<Record<Level, readonly Row[]>>, firstId: number): ToneItem[] =>
  Object.entries(levels)
    .flatMap(([level, rows]) => rows.map((row) => [Number(level), ...row] as const))
    .map(([level, char, pinyin, tone], index) => ({ id: firstId + index, char, pinyin, tone, level }));

/** 扫把, 缝纫机, 划船 and 恶心: alone, their first characters are read in another tone than in the word. */
const OTHERWISE_ALONE = ["扫sào", "缝féng", "划huá", "恶ě"];

export const MANDARIN_TONE_BANK: readonly ToneItem[] = [
  ...toItems(MANDARIN, 1),
  ...generateToneCharacterItems().filter(({ char, pinyin }) => !OTHERWISE_ALONE.includes(char + pinyin)),
];

export const CANTONESE_TONE_BANK: readonly ToneItem[] = toItems(CANTONESE, 101);
