import type { ConceptCategory } from "../concepts";
import type { SemanticClass } from "./semanticClass";

/** The same sentence in Mandarin and in Cantonese. */
export type SentencePair = readonly [mandarin: string, cantonese: string];

/** Short requests that name a thing; nobody asks for a place or for the weather. A concept's seed chooses one. */
export const COMMAND_TEMPLATES: Readonly<Partial<Record<SemanticClass, readonly SentencePair[]>>> = {
  edible: [
    ["把{word}给我", "攞{word}畀我"],
    ["拿{word}", "攞{word}"],
    ["我想吃{word}", "我想食{word}"],
  ],
  drinkable: [
    ["把{word}给我", "攞{word}畀我"],
    ["拿{word}", "攞{word}"],
    ["我想喝{word}", "我想飲{word}"],
  ],
  animal: [
    ["找一找{word}", "搵一搵{word}"],
    ["{word}在哪里", "{word}喺邊度"],
    ["看看{word}", "睇吓{word}"],
  ],
  portable: [
    ["把{word}给我", "攞{word}畀我"],
    ["拿{word}", "攞{word}"],
    ["把{word}放好", "將{word}放好"],
  ],
  furniture: [
    ["{word}在哪里", "{word}喺邊度"],
    ["看看{word}", "睇吓{word}"],
    ["找一找{word}", "搵一搵{word}"],
  ],
  appliance: [
    ["打开{word}", "開{word}"],
    ["关掉{word}", "閂{word}"],
    ["看看{word}", "睇吓{word}"],
  ],
  electronics: [
    ["拿{word}", "攞{word}"],
    ["用{word}", "用{word}"],
    ["看看{word}", "睇吓{word}"],
  ],
  clothing: [
    ["穿上{word}", "着返{word}"],
    ["把{word}拿来", "攞{word}過嚟"],
    ["找一找{word}", "搵一搵{word}"],
  ],
  vehicle: [
    ["看看{word}", "睇吓{word}"],
    ["{word}在哪里", "{word}喺邊度"],
    ["找一找{word}", "搵一搵{word}"],
  ],
  body: [
    ["摸一摸{word}", "掂一掂{word}"],
    ["指一指{word}", "指一指{word}"],
    ["动一动{word}", "郁一郁{word}"],
  ],
};

/** Sentences with a blank for the thing, by difficulty. */
export const FILL_BLANK_TEMPLATES: Readonly<
  Record<1 | 2 | 4 | 5, Readonly<Record<SemanticClass, SentencePair>>>
> = {
  1: {
    edible: ["我想吃___", "我想食___"],
    drinkable: ["我想喝___", "我想飲___"],
    animal: ["我喜欢___", "我鍾意___"],
    portable: ["给我___", "畀我___"],
    furniture: ["家里有___", "屋企有___"],
    appliance: ["打开___", "開___"],
    electronics: ["用___", "用___"],
    clothing: ["穿上___", "着返___"],
    vehicle: ["这是___", "呢架係___"],
    body: ["我的___", "我嘅___"],
    place: ["我要去___", "我要去___"],
    nature: ["看见___", "見到___"],
  },
  2: {
    edible: ["我想吃___", "我想食___"],
    drinkable: ["我想喝___", "我想飲___"],
    animal: ["我看见了___", "我見到咗___"],
    portable: ["家里有一个___", "屋企有一個___"],
    furniture: ["家里有一个___", "屋企有一個___"],
    appliance: ["家里有一个___", "屋企有一個___"],
    electronics: ["我在用___", "我喺度用___"],
    clothing: ["我想穿___", "我想着___"],
    vehicle: ["我见过___", "我見過___"],
    body: ["这是我的___", "呢個係我嘅___"],
    place: ["我想去___", "我想去___"],
    nature: ["外面有___", "出面有___"],
  },
  4: {
    edible: ["妈妈买了一些___回来", "媽媽買咗啲___返嚟"],
    drinkable: ["妈妈买了一些___回来", "媽媽買咗啲___返嚟"],
    animal: ["动物园里有___", "動物園入面有___"],
    portable: ["我们需要买一个新___", "我哋要買一個新___"],
    furniture: ["我们需要买一个新___", "我哋要買一個新___"],
    appliance: ["我们需要买一个新___", "我哋要買一個新___"],
    electronics: ["我们需要买一个新___", "我哋要買一個新___"],
    clothing: ["天冷了，穿上___吧", "凍喇，着___啦"],
    vehicle: ["你见过___吗", "你見過___未"],
    body: ["医生检查了我的___", "醫生檢查咗我嘅___"],
    place: ["放假了，我们去___玩", "放假喇，我哋去___玩"],
    nature: ["公园里有美丽的___", "公園入面有靚嘅___"],
  },
  5: {
    edible: ["今天天气很好，我们去市场买些___吧", "今日天氣好好，我哋去街市買啲___啦"],
    drinkable: ["今天天气很好，我们去市场买些___吧", "今日天氣好好，我哋去街市買啲___啦"],
    animal: ["在自然纪录片里，我看到了___", "喺紀錄片入面，我見到咗___"],
    portable: ["搬新家后，我们最先买了___", "搬新屋之後，我哋最先買咗___"],
    furniture: ["搬新家后，我们最先买了___", "搬新屋之後，我哋最先買咗___"],
    appliance: ["搬新家后，我们最先买了___", "搬新屋之後，我哋最先買咗___"],
    electronics: ["搬新家后，我们最先买了___", "搬新屋之後，我哋最先買咗___"],
    clothing: ["今天有个重要的聚会，我要穿___", "今日有個重要聚會，我要着___"],
    vehicle: ["上班路上，我经常看到___经过", "返工路上，我成日見到___經過"],
    // The rarest parts of the body lie inside it: no sentence may make them ache.
    body: ["老师指着图，告诉我们哪里是___", "老師指住幅圖，話畀我哋知邊度係___"],
    place: ["今天天气很好，我们去___走走", "今日天氣好好，我哋去___行吓"],
    nature: ["春天来了，到处都能看见___", "春天嚟喇，周圍都見到___"],
  },
};

/** Difficulty 3 says what kind of thing it is; a finger, though, is no kind of body. */
export const KIND_TEMPLATES: Readonly<Partial<Record<ConceptCategory, SentencePair>>> = {
  electronics: ["___是一种电子产品", "___係一種電子產品"],
  body_part: ["___是身体的一部分", "___係身體嘅一部分"],
  place: ["___是一个地方", "___係一個地方"],
  nature: ["___是大自然的一部分", "___係大自然嘅一部分"],
};

/** Things that aren't counted with 个 and 個, as the templates have it. */
export const MEASURE_WORDS: Readonly<Record<string, SentencePair>> = {
  furniture_mirror: ["面", "塊"],
  furniture_stool: ["张", "張"],
  furniture_crib: ["张", "張"],
  appliance_washing_machine: ["台", "部"],
  appliance_air_conditioner: ["台", "部"],
  appliance_microwave: ["台", "個"],
  appliance_range_hood: ["台", "部"],
  appliance_water_heater: ["台", "個"],
  appliance_toaster: ["台", "個"],
  appliance_water_dispenser: ["台", "部"],
  object_pencil: ["支", "枝"],
  object_toothbrush: ["把", "枝"],
  object_towel: ["条", "條"],
  object_glasses: ["副", "副"],
  object_comb: ["把", "把"],
  object_scissors: ["把", "把"],
  object_ladder: ["把", "把"],
  electronics_tablet: ["台", "部"],
  electronics_game_console: ["台", "部"],
};
