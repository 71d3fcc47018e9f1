/*
 * Turns compact tables of rows into the ordered list of items that a learner works through.
 * Naming, repetition and comprehension rows are each mapped to full items, with the place in the
 * table giving id and order, while the single picture description is written out directly. The
 * mapping runs once, when the module loads, and so do the concept lookups for pictures: an id that
 * finds no concept in the naming table or in `findWord` throws on import. Texts travel as Mandarin
 * and Cantonese pairs until an item splits them into a plain field and a "Hant" one.
 */
import { getConceptById } from "@/content";
import type { AssessmentOption, AssessmentProtocolItem } from "./protocol";
import { REPETITION_MAX_SCORE } from "./scoring";

/** Mandarin, Cantonese. */
type Texts = readonly [mandarin: string, cantonese: string];
type Level = AssessmentProtocolItem["level"];

/**
 * `satisfies` makes the compiler read each value as a pair, and still keeps the exact keys. With
 * neither it nor an annotation these would be plain string arrays, which don't fit `Texts`.
 */
const INSTRUCTIONS = {
  thing: ["请说出图片中物品的名称", "請說出圖片中物品嘅名稱"],
  place: ["请说出图片中的地方", "請講出圖片入面嘅地方"],
  body: ["请说出图片中身体部位的名称", "請講出圖片入面身體部位嘅名稱"],
  repeat: ["请跟着说", "請跟住講"],
  findWord: ["请指出你听到的", "請指出你聽到嘅"],
  findScene: ["请选择与你听到的句子匹配的图片", "請揀同你聽到嘅句子啱嘅圖片"],
  answer: ["听完短文后回答问题", "聽完短文之後回答問題"],
  describe: [
    "请尽可能详细地描述图片中发生的事情（包括有谁、在哪里、在做什么、有什么物品）",
    "請盡可能詳細咁描述圖片入面發生嘅事（包括有邊個、喺邊度、做緊咩、有咩物品）",
  ],
} satisfies Record<string, Texts>;

type Subtest = AssessmentProtocolItem["subtest"];

/**
 * The id hangs on the place in the table: index 4 of naming gives order 5 and
 * "protocol_naming_05_v1". A row put in the middle renumbers those after it, and results refer to
 * items by this id, so an old result would then point to another task.
 */
const shared = (subtest: Subtest, index: number, level: Level, [instruction, instructionHant]: Texts) => ({
  id: `protocol_${subtest}_${String(index + 1).padStart(2, "0")}_v1`,
  subtest,
  order: index + 1,
  level,
  instruction,
  instructionHant,
});

/**
 * One syllable count serves both words of a row; the tests hold it against the Mandarin one. The
 * other names are two separate lists, since the languages may accept different words and a
 * different number of them.
 */
type NamingRow = readonly [
  conceptId: string,
  word: Texts,
  level: Level,
  semanticCategory: NonNullable<AssessmentProtocolItem["semanticCategory"]>,
  syllableCount: number,
  wordFrequency: NonNullable<AssessmentProtocolItem["wordFrequency"]>,
  otherNames: readonly [mandarin: readonly string[], cantonese: readonly string[]],
];

/**
 * Rows stand in the order in which they are asked, and their levels never fall. Both words must be
 * those that the lexicons have for the concept; whatever else a learner may call it belongs in the
 * last column.
 */
const NAMING: readonly NamingRow[] = [
  ["fruit_watermelon", ["西瓜", "西瓜"], 1, "food", 2, "high", [["一块西瓜"], ["一舊西瓜"]]],
  [
    "animal_dog",
    ["狗", "狗"],
    1,
    "animal",
    1,
    "high",
    [
      ["小狗", "狗狗"],
      ["狗仔", "狗狗"],
    ],
  ],
  ["object_key", ["钥匙", "鎖匙"], 1, "tool", 2, "high", [["一把钥匙"], ["條鎖匙"]]],
  ["animal_panda", ["熊猫", "熊貓"], 2, "animal", 2, "mid", [["大熊猫"], ["大熊貓"]]],
  ["place_zoo", ["动物园", "動物園"], 2, "place", 3, "mid", [["野生动物园"], ["野生動物園"]]],
  ["food_peanut", ["花生", "花生"], 3, "food", 2, "mid", [["花生米"], ["花生米"]]],
  ["body_knee", ["膝盖", "膝頭"], 3, "body_part", 2, "mid", [["膝关节"], ["膝頭哥", "膝蓋"]]],
  [
    "object_suitcase",
    ["行李箱", "行李喼"],
    4,
    "tool",
    3,
    "low",
    [
      ["旅行箱", "拉杆箱"],
      ["行李箱", "喼"],
    ],
  ],
  ["object_magnifier", ["放大镜", "放大鏡"], 4, "tool", 3, "low", [["手持放大镜"], ["手持放大鏡"]]],
  ["object_fire_extinguisher", ["灭火器", "滅火筒"], 5, "tool", 3, "low", [["灭火筒"], ["滅火器"]]],
];

/**
 * Only the categories that need their own wording are here. Food, animals and tools find nothing
 * and fall back to the instruction for things.
 */
const NAMING_INSTRUCTIONS: Partial<Record<NamingRow[3], Texts>> = {
  place: INSTRUCTIONS.place,
  body_part: INSTRUCTIONS.body,
};

const naming = NAMING.map((row, index): AssessmentProtocolItem => {
  // The row is unpacked by position, so a column that is added or moved in `NamingRow` has to
  // change here too.
  const [conceptId, [word, wordHant], level, semanticCategory, syllableCount, wordFrequency, others] = row;
  return {
    ...shared("naming", index, level, NAMING_INSTRUCTIONS[semanticCategory] ?? INSTRUCTIONS.thing),
    ...{ conceptId, semanticCategory, syllableCount, wordFrequency },
    maxScore: 3,
    stimulusType: "image",
    stimulusContent: word,
    stimulusImageUrl: getConceptById(conceptId)!.imageUrl,
    targetResponse: word,
    targetResponseHant: wordHant,
    acceptableVariants: others[0],
    acceptableVariantsHant: others[1],
    timeoutMs: 15_000,
    responseType: "speech",
  };
});

/** None of them names anything of the kitchen that is described in the end. */
const REPETITION: readonly (readonly [text: Texts, syllableCount: number, otherWords: string])[] = [
  [["牛奶", "牛奶"], 2, "豆奶 牛排 牛腩 牛仔"],
  [["热牛奶", "熱牛奶"], 3, "豆奶 喝牛奶 饮牛奶 热狗 热酒 热油"],
  [["爷爷在看报", "爺爺睇緊報紙"], 5, "爱看 翻报 看表 看猫 看包 洗紧 买紧"],
  [["我每天早上去公园散步", "我每日朝早去公園散步"], 10, "每年"],
  [["虽然外面下着大雨，他还是准时来看我", "雖然出面落緊大雨，佢都準時嚟探我"], 16, "大雪 细雨"],
];

/**
 * The level is simply the place from 1, so the table has to run from easy to hard and may have no
 * more than five rows: the cast would let a sixth through as level 6. Other words are split at
 * single spaces; a doubled space would add an empty entry.
 */
const repetition = REPETITION.map(
  ([[text, textHant], syllableCount, otherWords], index): AssessmentProtocolItem => ({
    ...shared("repetition", index, (index + 1) as Level, INSTRUCTIONS.repeat),
    syllableCount,
    maxScore: REPETITION_MAX_SCORE,
    stimulusType: "audio",
    stimulusContent: text,
    stimulusContentHant: textHant,
    targetResponse: text,
    targetResponseHant: textHant,
    otherWords: otherWords.split(" "),
    timeoutMs: 20_000,
    responseType: "speech",
  }),
);

/** The first option of each item is the right one; the learner sees them shuffled. */
type OptionRow = readonly [id: string, text: Texts, picture?: string];

/**
 * The tuple asks for exactly four options, but the casts in `findWord` and `findScene` get round
 * that, so for those two only the tests count them.
 */
interface ComprehensionRow {
  level: Level;
  principle: NonNullable<AssessmentProtocolItem["distractorPrinciple"]>;
  instruction: Texts;
  heard: Texts;
  options: readonly [OptionRow, OptionRow, OptionRow, OptionRow];
}

/** One word is heard, four things are shown. */
const findWord = (
  principle: ComprehensionRow["principle"],
  ...concepts: [conceptId: string, text: Texts][]
): ComprehensionRow => ({
  level: 1,
  principle,
  instruction: INSTRUCTIONS.findWord,
  heard: concepts[0]![1],
  options: concepts.map(([id, text]) => [
    id,
    text,
    getConceptById(id)!.imageUrl,
  ]) as unknown as ComprehensionRow["options"],
});

/** Each option is named by what it shows. */
const findScene = (
  principle: ComprehensionRow["principle"],
  ...scenes: [picture: string, text: Texts][]
): ComprehensionRow => ({
  level: 3,
  principle,
  instruction: INSTRUCTIONS.findScene,
  heard: scenes[0]![1],
  options: scenes.map(([id, text]) => [
    id,
    text,
    `/images/${id}.jpg`,
  ]) as unknown as ComprehensionRow["options"],
});

/**
 * The rest parameter has the type of the options themselves, so here the compiler does insist on
 * four. The rows passed below carry no picture, which later decides what the target is.
 */
const answer = (
  principle: ComprehensionRow["principle"],
  heard: Texts,
  ...options: ComprehensionRow["options"]
): ComprehensionRow => ({ level: 5, principle, instruction: INSTRUCTIONS.answer, heard, options });

/**
 * What an option's id means depends on the helper: a concept for `findWord`, the name of a picture
 * file for `findScene`, a mere label for `answer`. The first two also take what is heard from the
 * first option, so putting another one first changes the question and not just the answer.
 */
const COMPREHENSION: readonly ComprehensionRow[] = [
  findWord(
    "semantic_similar",
    ["animal_horse", ["马", "馬"]],
    ["animal_cow", ["牛", "牛"]],
    ["animal_sheep", ["羊", "羊"]],
    ["animal_deer", ["鹿", "鹿"]],
  ),
  // They rhyme in both languages.
  findWord(
    "phonetic_similar",
    ["object_book", ["书", "書"]],
    ["nature_tree", ["树", "樹"]],
    ["animal_pig", ["猪", "豬"]],
    ["animal_fish", ["鱼", "魚"]],
  ),
  findWord(
    "semantic_similar",
    ["fruit_apple", ["苹果", "蘋果"]],
    ["fruit_banana", ["香蕉", "香蕉"]],
    ["fruit_orange", ["橙子", "橙"]],
    ["fruit_grape", ["葡萄", "提子"]],
  ),
  findWord(
    "semantic_similar",
    ["clothing_socks", ["袜子", "襪"]],
    ["clothing_shoes", ["鞋子", "鞋"]],
    ["clothing_trousers", ["裤子", "褲"]],
    ["clothing_hat", ["帽子", "帽"]],
  ),
  findScene(
    "action_reversal",
    ["girl_photographs_boy", ["女孩在给男孩拍照", "個女仔幫緊個男仔影相"]],
    ["boy_photographs_girl", ["男孩在给女孩拍照", "個男仔幫緊個女仔影相"]],
    ["girl_gives_boy_flowers", ["女孩在给男孩送花", "個女仔送緊花畀個男仔"]],
    ["boy_gives_girl_flowers", ["男孩在给女孩送花", "個男仔送緊花畀個女仔"]],
  ),
  findScene(
    "subject_swap",
    ["grandmother_waters_flowers", ["奶奶在浇花", "婆婆淋緊花"]],
    ["grandfather_waters_flowers", ["爷爷在浇花", "公公淋緊花"]],
    ["girl_waters_flowers", ["女孩在浇花", "個女仔淋緊花"]],
    ["boy_waters_flowers", ["男孩在浇花", "個男仔淋緊花"]],
  ),
  findScene(
    "action_reversal",
    ["dog_chases_girl", ["小狗在追女孩", "隻狗仔追緊個女仔"]],
    ["girl_chases_dog", ["女孩在追小狗", "個女仔追緊隻狗仔"]],
    ["dog_chases_boy", ["小狗在追男孩", "隻狗仔追緊個男仔"]],
    ["boy_chases_dog", ["男孩在追小狗", "個男仔追緊隻狗仔"]],
  ),
  answer(
    "detail_confusion",
    ["李阿姨上午十点去理发。问题：她几点去？", "李姨上晝十點去剪頭髮。問題：佢幾點去？"],
    ["ten_in_the_morning", ["上午十点", "上晝十點"]],
    ["nine_in_the_morning", ["上午九点", "上晝九點"]],
    ["ten_in_the_evening", ["晚上十点", "夜晚十點"]],
    ["nine_in_the_evening", ["晚上九点", "夜晚九點"]],
  ),
  answer(
    "subject_swap",
    ["哥哥买了鱼，妹妹买了花。问题：谁买了花？", "哥哥買咗魚，妹妹買咗花。問題：邊個買咗花？"],
    ["younger_sister", ["妹妹", "妹妹"]],
    ["elder_brother", ["哥哥", "哥哥"]],
    ["elder_sister", ["姐姐", "家姐"]],
    ["younger_brother", ["弟弟", "細佬"]],
  ),
  answer(
    "detail_confusion",
    ["张叔叔坐火车去看女儿。问题：他怎么去？", "張叔叔搭火車去探個女。問題：佢點樣去？"],
    ["by_train", ["坐火车", "搭火車"]],
    ["by_bus", ["坐公交车", "搭巴士"]],
    ["by_plane", ["坐飞机", "搭飛機"]],
    ["by_ship", ["坐船", "搭船"]],
  ),
];

/**
 * Called once for each language with the same rows, so ids and their order agree and a choice can
 * be compared by id whatever the language. Without a picture the spread adds nothing, and
 * `imageUrl` is absent rather than undefined.
 */
const toOptions = (rows: readonly OptionRow[], language: 0 | 1): readonly AssessmentOption[] =>
  rows.map(([id, texts, imageUrl], place) => ({
    id,
    text: texts[language],
    ...(imageUrl && { imageUrl }),
    isCorrect: place === 0,
  }));

const comprehension = COMPREHENSION.map((row, index): AssessmentProtocolItem => {
  const { level, principle, instruction, heard, options } = row;
  // The right option stands first, and its id and text become the item's target.
  const [id, text, picture] = options[0];
  // With pictures the target is the id, the same in both languages: "animal_horse" for the first
  // item. Without them it is the text, so the eighth has "上午十点" and "上晝十點". `conceptId` is set
  // only if the lookup knows the right option's id.
  return {
    ...shared("comprehension", index, level, instruction),
    ...(getConceptById(id) && { conceptId: id }),
    maxScore: 1,
    distractorPrinciple: principle,
    stimulusType: "audio",
    stimulusContent: heard[0],
    stimulusContentHant: heard[1],
    ...(picture ? { targetResponse: id } : { targetResponse: text[0], targetResponseHant: text[1] }),
    timeoutMs: 15_000,
    responseType: "selection",
    options: toOptions(options, 0),
    optionsHant: toOptions(options, 1),
  };
});

/**
 * Comes last in the exported list because its picture shows a kitchen: earlier items must not
 * supply words for it, which a test checks.
 */
const description: AssessmentProtocolItem = {
  ...shared("description", 0, 3, INSTRUCTIONS.describe),
  maxScore: 10,
  stimulusType: "image",
  stimulusContent: "请描述这张图片",
  stimulusContentHant: "請描述呢幅圖片",
  stimulusImageUrl: "/images/kitchen_scene.jpg",
  targetResponse: "",
  timeoutMs: 60_000,
  responseType: "speech",
};

/** Every learner gets all of them in this order. */
export const ASSESSMENT_PROTOCOL_ITEMS: readonly AssessmentProtocolItem[] = [
  ...naming,
  ...repetition,
  ...comprehension,
  description,
];
