import { type CharPair, type DialectRule, pairs } from "./rules";

/** Characters that one kind of mix-up makes a recognizer write, and the character meant. */
const PAIR_GROUPS = {
  A: pairs(
    "资知 自至 早找 走周 做桌 坐捉 租猪 组主 嘴追 最醉 足竹 祖煮 次吃 此吃 菜柴 草吵 从虫 错戳 才拆 藏长 丝西 思西 四是 三山 色舌 苏书 速属 松双 酸拴 送生 扫少 算闪",
  ),
  B: pairs("流牛 蓝南 路怒 来奶 脑老 内雷 能冷 鸟了 女旅 你李 那拉 年连 暖乱 农龙 柠灵 泥梨"),
  C: pairs("牛流 南蓝 奶来 泥梨 老脑 雷内 冷能 了鸟 旅女 李你 拉那 连年"),
  D: pairs("灰飞 回肥 花发 黄房 红风 火伙 海嗨 湖福 猴否 虎斧 鹤佛 画法"),
  E: pairs("意日 油肉 样让 要绕 牙热 也惹"),
  F: pairs("冰苹 品苹 白拍 别撇 到桃 道桃 大他 弟梯 旧球 跪贵 盖概"),
  G: pairs("济机 齐其 尖间 千牵 先仙 全权 线现"),
  H: pairs("金京 针争 民明 人仍 很恒 根更 品评 新星 信兴 亲清 林灵 频平 真正 分风 门蒙 深生 神圣 陈城"),
} as const;

type PairGroup = keyof typeof PAIR_GROUPS;

/** A rule adds the group of every test that its description passes, in this order. */
const GROUP_TESTS: Readonly<Record<DialectRule["type"], readonly (readonly [PairGroup, RegExp])[]>> = {
  initial: [
    ["A", /z.*c.*s|翘舌|平翘/],
    ["B", /^(?=.*n.*l).*(n→l|n不分)/],
    ["C", /^(?=.*n.*l).*(l→n|l合并.*n)/],
    ["D", /f\/h|f→h|f.*h混淆/],
    ["E", /r→|r声母/i],
    ["F", /浊音|p.*→.*b|b.*d.*g/],
    ["G", /尖团|j.*q.*x/],
  ],
  final: [["H", /鼻音|ng/]],
  tone: [],
};

export function getDialectCharPairs(rules: readonly DialectRule[]): CharPair[] {
  return rules.flatMap(({ type, description }) =>
    GROUP_TESTS[type].flatMap(([group, test]) => (test.test(description) ? PAIR_GROUPS[group] : [])),
  );
}
