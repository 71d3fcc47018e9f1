import { afterEach, describe, expect, test, vi } from "vitest";
import { findMeant } from "./meant";
import type { Meant } from "./types";

afterEach(() => vi.unstubAllGlobals());

type Case = readonly [heard: string, target: string, meant: string, kind?: Meant["kind"]];

const MANDARIN: readonly Case[] = [
  ["呃，这个，鞋子。", "鞋子", "鞋子"],
  ["碗！碗！", "碗", "碗"],
  ["我家里也有这种碗，天天用", "碗", "碗"],
  // The longest name wins, and one of a single syllable is a word of its own.
  ["这是手机吧", "手", "手机", "other"],
  ["马上就好", "马", "马上", "unclear"],
  ["矮的", "矮", "矮"],
  // Denied, or only asked.
  ["这不是碗。", "碗", "这不是碗。", "other"],
  ["这不是碗吗？", "碗", "碗"],
  ["我不觉得这是碗", "碗", "我不觉得这是碗", "other"],
  ["怎么可能是碗呢", "碗", "怎么可能是碗呢", "other"],
  ["不开心", "开心", "不开心", "other"],
  // Taken back, or not.
  ["杯子，不对，是碗", "碗", "碗"],
  ["杯子，不对，是碗", "杯子", "碗", "other"],
  ["杯子不对是碗", "杯子", "碗", "other"],
  // Where a denial takes back an answer without a pause, the whole name comes last, or what is said to be right.
  ["杯子哦不是碗", "碗", "碗"],
  ["这是杯子不是碗", "碗", "杯子", "other"],
  ["耳朵短不是兔子", "兔子", "耳朵短不是兔子", "other"],
  ["剪刀不是镊子才对", "剪刀", "剪刀，不对，镊子才对", "other"],
  ["碗？又不像", "碗", "碗？又不像", "other"],
  ["是碗，不是杯子", "碗", "碗"],
  ["碗，对不对？我没说错吧", "碗", "碗"],
  // A description takes nothing back, and names nothing.
  ["苹果，红色的", "苹果", "苹果"],
  ["杯子，喝水用的", "杯子", "杯子"],
  ["猫在沙发上睡觉", "猫", "猫"],
  ["放在桌子上的", "桌子", "放在桌子上的", "other"],
  // Nor does what goes with a thing, unless it is said to be the answer.
  ["狗，跑步", "狗", "狗"],
  ["热，出汗了，太阳", "热", "热"],
  ["看书，学生", "看书", "看书"],
  ["狗，椅子", "狗", "椅子", "other"],
  ["看书，现在是书桌", "看书", "书桌", "other"],
  ["沙发，看电视", "沙发", "沙发"],
  ["医院，住了两个月", "医院", "医院"],
  ["手机，我不会用", "手机", "手机"],
  // Nor what is called after it. But what breaks off was the beginning of the other name.
  ["手，手指，五个", "手", "手"],
  ["手……手机", "手", "手机", "other"],
  ["狗，还是看", "狗", "看", "other"],
  // No answer at all.
  ["嗯……", "碗", "", "nothing"],
  ["哎呀", "碗", "", "nothing"],
  ["这个我不认识", "碗", "", "nothing"],
  ["怎么说来着，忘了", "碗", "", "nothing"],
  ["啊", "啊", "啊"],
  // In pieces, whatever stands between them that names no other thing.
  ["草，咳咳，莓", "草莓", "草莓"],
  ["草……等我想想……莓吧", "草莓", "草莓"],
  ["草……老伴你别说……莓", "草莓", "草莓"],
  ["草等我想想莓", "草莓", "草莓"],
  ["自……自行……门没关……车", "自行车", "自行车"],
  ["公，路上有车，交，车", "公交车", "公交车"],
  ["手，脚，机", "手机", "脚", "other"],
  ["不是草，莓", "草莓", "不是草莓", "other"],
  ["看了……一本书", "看书", "看书"],
  // Each piece stands by itself.
  ["着火了，车来了", "火车", "火", "other"],
  ["着火，车来了", "火车", "火", "other"],
  ["有火，有车", "火车", "车", "other"],
  ["火，不对，车", "火车", "车", "other"],
  ["我最爱吃的草……莓真甜", "草莓", "草莓"],
  // Begun again once it was said.
  ["牛奶，牛……", "牛奶", "牛奶"],
  ["火车，是火……", "火车", "火车"],
  ["手机，不对，手", "手机", "手", "other"],
  // In pieces, one of which is the target.
  ["手……机", "手", "手机", "other"],
  ["电视……柜", "电视机", "电视柜", "other"],
  // A longer word that ends in the name is a kind of it, but not one that only shares a short form.
  ["油桃子", "桃子", "桃子"],
  ["保温杯", "杯子", "杯"],
  ["核桃", "桃子", "核桃", "other"],
  ["羊奶", "牛奶", "羊奶", "other"],
  ["鹅蛋", "鸡蛋", "鹅蛋", "other"],
  ["煮蛋", "鸡蛋", "蛋"],
  ["一杯热奶", "牛奶", "奶"],
  // A part of the word is no silence, nor is the word of another picture.
  ["话", "电话", "话", "unclear"],
  ["看", "苹果", "看", "other"],
  ["我不知道说什么", "说话", "", "nothing"],
  // A small word that sounds like the name is what a recognizer made of it, unless it breaks off.
  ["谁。", "水", "谁", "unclear"],
  ["嗯，就", "旧", "就", "unclear"],
  ["是……", "十", "", "nothing"],
  ["是", "四", "", "nothing"],
  ["这是", "十", "", "nothing"],
  // Another word that only begins so.
  ["晚上好", "碗", "晚上好", "unclear"],
  ["久等了", "九", "久等了", "unclear"],
  ["八达通", "八", "八达通", "other"],
  ["鱼，鱼香肉丝", "鱼", "鱼"],
  // A sentence about the thing, which tells of it what a hint does.
  ["牛耕田", "牛", "牛"],
  // Whole names stay whole.
  ["妈妈", "妈妈", "妈妈"],
  ["不要", "不要", "不要"],
  ["一个", "一", "一"],
  // Written with other characters, by a recognizer or in the other script.
  ["嗯，密封", "蜜蜂", "蜜蜂"],
  ["眼睛", "眼镜", "眼睛", "other"],
  ["這是蘋果", "苹果", "苹果"],
  ["采蜜的密封", "蜜蜂", "蜜蜂"],
  // One syllable of a longer name makes another thing, unless it sounds much the same.
  ["洗碗机", "洗衣机", "洗碗机", "other"],
  ["修电话", "打电话", "修电话", "other"],
  ["他不开心", "开心", "不开心", "other"],
  // Talk beside the answer changes nothing, whoever else is quoted in it.
  ["碗。我累了，休息一下吧", "碗", "碗"],
  ["我说是碗，我老伴说是杯子", "碗", "碗"],
  ["这个是碗，旁边那个是杯子", "碗", "碗"],
  ["上次那张是碗，这张是杯子", "碗", "杯子", "other"],
  ["我还以为是碗呢", "碗", "我还以为是碗呢", "other"],
  // Only talked about, in whatever words.
  ["没有人会管这个叫碗", "碗", "没有人会管这个叫碗", "other"],
  ["苹果我认识，这个我可不认识", "苹果", "苹果我认识，这个我可不认识", "other"],
  ["把碗删了，我重新说", "碗", "把碗删了，我重新说", "other"],
  ["碗旁边的那个", "碗", "碗旁边的那个", "other"],
  ["像碗一样的", "碗", "像碗一样的", "other"],
  ["这是一个碗嘛", "碗", "碗"],
  ["照片上的是碗", "碗", "碗"],
  ["像碗但不是碗", "碗", "像碗但不是碗", "other"],
  // Neither of two answers, and another one said twice.
  ["是碗还是杯子", "碗", "杯子", "other"],
  ["是杯子还是碗，我不知道", "碗", "是杯子还是碗，我不知道", "other"],
  ["骆驼骆驼", "苹果", "骆驼", "other"],
  ["我家有骆驼", "苹果", "家有骆驼", "unclear"],
  // Asked, guessed, or said of the answer before.
  ["杯子，碗", "碗", "碗"],
  ["碗，你听懂没", "碗", "碗"],
  ["不会是碗吧", "碗", "碗"],
  ["应该不是碗吧", "碗", "应该不是碗吧", "other"],
  ["不是杯子，是碗，我看错了", "碗", "碗"],
  // Denied twice is said.
  ["谁不知道这是碗啊", "碗", "碗"],
  // Without a pause, or a recognizer that writes none.
  ["不是杯子是碗", "碗", "碗"],
  ["等等等等你别说我自己来碗", "碗", "碗"],
  ["刚才那个是杯子这个是碗", "碗", "碗"],
  ["碗是刚才那张这张我不认识", "碗", "碗是刚才那张这张我不认识", "other"],
  // Numbers are found in a sentence.
  ["嗯，是十一点，十分吧", "11点10分", "十一点，十分", "unclear"],
  ["十二点，不对，是十一点", "11点", "十一点", "unclear"],
  ["嗯，一、二、三吧", "2、3", "一、二、三", "unclear"],
  // Sentences lose only hesitations.
  ["呃，我想，嗯，喝水", "我想喝水吧", "我想喝水吧"],
  ["呃，我想，嗯，喝水", "我想喝热水", "，我想，，喝水", "unclear"],
  ["我想说，他去买菜了", "他去买菜了", "他去买菜了"],
  ["他去买菜了他去买菜了", "他去买菜了", "他去买菜了"],
  ["床前明月光疑是地上霜", "床前明月光", "床前明月光"],
  ["一三八八八零零", "13888000", "一三八八八零零", "unclear"],
];

const CANTONESE: readonly Case[] = [
  ["係咪高峰", "咪高峰", "咪高峰"],
  ["木……木瓜，煲湯", "木瓜", "木瓜"],
  ["襪，着咗先着鞋", "襪", "襪"],
  ["電腦，我唔識用", "電腦", "電腦"],
  ["踩㗎，單車", "單車", "單車"],
  ["樹熊", "樹", "熊", "other"],
  ["鴨脷洲", "鴨", "鴨脷洲", "other"],
  ["鴨仔", "鴨", "鴨仔"],
  ["唔明", "唔明", "唔明"],
  ["籃球哦唔係足球", "足球", "足球"],
  ["狼唔係狗嚟㗎", "狗", "狼唔係狗嚟㗎", "other"],
  ["鉸剪唔係菜刀至啱", "鉸剪", "鉸剪，不对，菜刀至啱", "other"],
  ["呢個唔係碗嚟㗎咩", "碗", "碗"],
  ["碗？唔係喎", "碗", "碗？唔係喎", "other"],
  ["邊係碗呀", "碗", "邊係碗呀", "other"],
  ["流連嚟㗎", "榴槤", "榴槤"],
  ["这个是苹果", "蘋果", "蘋果"],
  ["邊有人唔識碗㗎", "碗", "碗"],
  ["左腳比尋日有力啩", "左腳比尋日有力", "左腳比尋日有力"],
  ["蘋……門未閂……果", "蘋果", "蘋果"],
  ["發緊燒", "病咗", "病咗"],
  ["流緊眼淚", "傷心", "傷心"],
  ["圍裙", "裙", "圍裙", "other"],
  ["番石榴", "石榴", "番石榴", "other"],
  ["椰菜花，白色嗰隻", "西蘭花", "椰菜花", "other"],
  ["佢唔開心", "開心", "唔開心", "other"],
  ["我個手袋呢", "手", "手袋", "other"],
  ["炸雞比", "雞髀", "雞髀"],
  ["沖緊涼，唔好睇", "沖涼", "沖涼"],
  ["多謝", "蘋果", "多謝", "other"],
  ["蘋果，唔該姑娘", "蘋果", "蘋果"],
  ["唔知喎", "蘋果", "", "nothing"],
  ["唔記得咗", "蘋果", "", "nothing"],
  ["𨋢喺十樓", "10樓", "十樓", "unclear"],
];

test.each([
  ["好監介呀", "尷尬", "cantonese", "target"],
  ["松树", "松鼠", "mandarin", "unclear"],
  ["我是重庆人", "重", "mandarin", "unclear"],
  ["好重的箱子", "重", "mandarin", "target"],
  ["热乎乎的", "热", "mandarin", "target"],
  ["花开了", "花", "mandarin", "target"],
  ["跑……跑车", "跑步", "mandarin", "other"],
  ["动物", "动物园", "mandarin", "other"],
  ["警察局", "警察", "mandarin", "other"],
  ["西红", "西红柿", "mandarin", "unclear"],
] as const)("where words can be told apart, %s for %s", (heard, target, lang, kind) => {
  expect(findMeant(heard, target, lang).kind).toBe(kind);
});

test.each([
  ["碗", false],
  ["嗯，这是碗吧？", false],
  ["这不是碗。", false],
  ["杯子，不对，是碗", false],
  ["我家里也有这种碗，天天用", false],
  ["碗？我看不太准", true],
  ["跟碗没关系，你别问我", true],
  ["杯子，我家里也有", false],
  ["碗，杯子", true],
  ["碗，来一个杯子", true],
  ["碗碟架", true],
])("do rules need a second opinion on %s? %s", (heard, isDoubtful) => {
  expect(Boolean(findMeant(heard, "碗", "mandarin").isDoubtful)).toBe(isDoubtful);
});

describe.each([
  ["mandarin", MANDARIN],
  ["cantonese", CANTONESE],
] as const)("%s", (lang, cases) => {
  test.each(cases.map((one) => [one]))("%s", ([heard, target, text, kind = "target"]) => {
    expect(findMeant(heard, target, lang)).toMatchObject({ text, kind });
  });

  test("a browser that can't tell words apart finds the same", () => {
    vi.stubGlobal("Intl", { ...Intl, Segmenter: undefined });
    const found = cases.map(([heard, target]) => findMeant(heard, target, lang).kind);
    expect(found).toEqual(cases.map(([, , , kind = "target"]) => kind));
  });
});
