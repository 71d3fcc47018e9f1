import type { TrainingLanguage } from "../../src/core";

type Texts = Readonly<Record<TrainingLanguage, string>>;

/** What people write into a gap, right and wrong. {答} is the missing word, {题} the sentence without it. */
export const GAP_WAYS: Readonly<Record<"right" | "wrong", Texts>> = {
  right: {
    mandarin: "{答} | {答}。 |  {答}  | “{答}” | {答}吧 | 是{答} | 应该是{答}。 | {全} | {净}",
    cantonese: "{答} | {答}。 |  {答}  | 「{答}」 | {答}啩 | 係{答} | 應該係{答}。 | {全} | {净}",
  },
  wrong: {
    mandarin:
      "{别} | {错} | {题} | {题}哈哈 | 不是{答} | 不知道 | 我不会写 | 想不起来了 | 哈哈哈 | asdf | 123 | …… | 的",
    cantonese:
      "{别} | {错} | {题} | {题}哈哈 | 唔係{答} | 唔知 | 我唔識寫 | 唔記得咗 | 哈哈哈 | asdf | 123 | …… | 嘅",
  },
};

/** Fits no gap. */
export const SENSELESS: Texts = { mandarin: "石头 大象 闪电", cantonese: "石頭 大笨象 閃電" };

/** Answers to the questions of free writing, a level a line. */
export const FREE_ANSWERS: Texts = {
  mandarin: `
王 | 三 | 粥 | 我 | 六楼 | 不错 | 春 | 红
苹果和梨 | 毛衣 | 床，桌子 | 喝水 | 没有喜欢的 | 米 | 女儿 | 早上好
我去公园走了走。 | 她是我的老伴。 | 在家休息。 | 秋天，不冷也不热。 | 楼下有一家药店。 | 没有什么开心的事。 | 来喝茶吧！ | 祝你生日快乐。
早上起来先吃饭，再去散步。晚上看电视。 | 不大，有一张床。 | 我喜欢老家。 | 有很多树。 | 包饺子，贴春联。 | 先烧水，再放茶叶。 | 西红柿炒鸡蛋，先炒蛋。 | 出门往左走就到了。
我孙子出生那天，我忘不了。 | 老李，你好！好久不见。 | 我小时候住在村里。 | 我去过北京。 | 大家一起吃饭。 | 我忘了名字，讲一个老兵。 | 不用吃药，能走路。 | 张护士天天扶我走路。`,
  cantonese: `
陳 | 三 | 粥 | 我 | 六樓 | 唔錯 | 春 | 紅
蘋果同梨 | 冷衫 | 床、枱 | 飲水 | 冇鍾意嘅 | 米 | 個女 | 早晨
我去公園行咗陣。 | 佢係我老伴。 | 喺屋企休息。 | 秋天，唔凍又唔熱。 | 樓下有間藥房。 | 冇咩開心事。 | 出嚟飲茶啦！ | 祝你生日快樂。
朝早起身食嘢，跟住去散步。夜晚睇電視。 | 唔大，有張床。 | 我鍾意鄉下。 | 有好多樹。 | 派利是、食團年飯。 | 煲水先，再放茶葉。 | 番茄炒蛋，炒蛋先。 | 出門口轉左就到。
我個孫出世嗰日，我唔會唔記得。 | 老李，你好！好耐冇見。 | 我細個住喺村。 | 我去過北京。 | 大家一齊食飯。 | 我唔記得個名，講一個老兵。 | 唔使食藥，可以行路。 | 張姑娘日日扶我行路。`,
};

export const NO_ANSWERS: Texts = {
  mandarin: "  | 。 | 不知道 | 不知道。 | 我不会写 | 我也不知道 | 想不起来了 | 忘记了",
  cantonese: "  | 。 | 唔知 | 唔知道呀。 | 我唔識寫 | 我都唔知 | 諗唔起 | 唔記得咗",
};
