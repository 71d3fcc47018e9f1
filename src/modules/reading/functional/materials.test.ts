// @vitest-environment node
import { expect, test } from "vitest";
import type { Level } from "@/core/ui";
import { FUNCTIONAL_READING_LEVEL_CONFIG } from "./levels";
import { FUNCTIONAL_READING_MATERIALS } from "./materials";
import type { FunctionalReadingMaterial } from "./types";

/**
 * What the texts of one level are held to. The scenarios and labels are compared as whole strings,
 * so the order of the texts counts as well as their kinds.
 */
interface LevelRules {
  scenarios: string;
  labels: string;
  /** How many right answers stand first, second, third, fourth. */
  places: readonly number[];
  /**
   * Both ranges include their ends and are measured on the Mandarin material. The Cantonese one
   * only has to match its number of lines.
   */
  lines: readonly [number, number];
  length: readonly [number, number];
  withBlankLine: number;
}

/**
 * The places of a level add up to its number of texts, such as 3 + 7 for the ten of level 2. A
 * right answer standing further back than the list reaches is counted nowhere, so it shows as a
 * sum that falls short. Swapping a text for one of another kind means editing its row here too.
 */
const LEVELS: Readonly<Record<Level, LevelRules>> = {
  1: {
    scenarios:
      "label label menu label sms notice menu bill label label label sms menu label bill notice label menu label sms notice label",
    labels:
      "标识牌/標識牌 6, 菜单/餐牌 4, 楼层牌/樓層牌 1, 短信/短訊 3, 告示/告示 2, 账单/賬單 1, 物品标签/物品標籤 2, 收据/收據 1, 房间牌/房間牌 1, 通知/通知 1",
    places: [22],
    lines: [1, 1],
    length: [2, 8],
    withBlankLine: 0,
  },
  2: {
    scenarios: "menu sms label notice menu sms bill label notice email",
    labels:
      "早餐菜单/早餐餐牌 1, 短信/短訊 2, 食品标签/食品標籤 1, 告示/告示 1, 饮品单/飲品單 1, 购物小票/購物收據 1, 使用说明/使用說明 1, 营业时间/營業時間 1, 邮件/電郵 1",
    places: [3, 7],
    lines: [1, 5],
    length: [15, 37],
    withBlankLine: 0,
  },
  3: {
    scenarios: "menu sms label email notice bill notice email menu sms label",
    labels:
      "餐厅菜单/餐廳餐牌 1, 短信/短訊 2, 工具说明/工具說明 1, 邮件/電郵 1, 小区通知/屋苑通知 1, 网购订单/網購訂單 1, 公交通知/巴士通知 1, 正式邮件/正式電郵 1, 水果价目表/水果價目表 1, 课程卡/課程卡 1",
    places: [4, 7],
    lines: [1, 7],
    length: [34, 71],
    withBlankLine: 2,
  },
  4: {
    scenarios: "email bill notice notice email bill label sms notice email menu",
    labels:
      "正式邮件/正式電郵 1, 水电账单/電費單 1, 社区通知/屋苑通知 1, 公交调整通知/巴士調整通知 1, 课程邮件/課程電郵 1, 服务费用清单/服務費用清單 1, 设备说明书/設備說明書 1, 短信/短訊 1, 预约规则/預約規則 1, 报名邮件/報名電郵 1, 订餐菜单/訂餐餐牌 1",
    places: [1, 7, 3],
    lines: [1, 10],
    length: [57, 142],
    withBlankLine: 5,
  },
  5: {
    scenarios: "email notice bill notice label email notice bill notice email",
    labels:
      "正式商务邮件/正式商務電郵 1, 租房合同条款/租屋合約條款 1, 保险理赔单/保險理賠單 1, 活动知情说明/活動知情說明 1, 食品说明书/食品說明書 1, 正式通知邮件/正式通知電郵 1, 社区活动计划/社區活動計劃 1, 器材租赁协议/器材租賃協議 1, 补贴申请指南/補貼申請指南 1, 表现报告/表現報告 1",
    places: [3, 3, 4],
    lines: [5, 19],
    length: [118, 205],
    withBlankLine: 7,
  },
};

/**
 * The first form that fits gives the name, so the order matters. "title" fits any text and must
 * stay last; it also guarantees that the search finds something.
 */
const EMAIL_OPENINGS: readonly (readonly [name: string, form: RegExp])[] = [
  ["sender and subject", /^发件人：.+\n主题：.+\n\n.+：\n/],
  ["subject", /^主题：/],
  ["salutation", /^.+：\n/],
  ["title", /^/],
];

const isWithin = (value: number, [least, most]: readonly [number, number]) => value >= least && value <= most;
/**
 * The whole text has to be one unsigned amount: "¥1,100.50" is one, "-¥6" and "共¥6" are not.
 */
const isAmount = (text: string) => /^[¥$][\d,.]+$/.test(text);
const toDollars = (text: string) => text.replaceAll("¥", "$");
/**
 * Takes the numbers in reading order, without punctuation left hanging at their end: "10:30,"
 * gives "10:30", and "5月8日" gives "5" and "8".
 */
const readNumbers = (text: string) => (text.match(/\d[\d,.:]*/g) ?? []).map((one) => one.replace(/\D+$/, ""));
const hasLine = (text: string) => text.includes("\n");

/**
 * Writes a tally such as "a 2, b 1" for a, b, a. A Map keeps the order in which its keys were
 * first set, so the result also depends on which value comes first in the list.
 */
function count(list: readonly string[]): string {
  const counts = new Map<string, number>();
  for (const one of list) counts.set(one, (counts.get(one) ?? 0) + 1);
  return [...counts].map((pair) => pair.join(" ")).join(", ");
}

/** Charges are added up until a total says what they come to. Indented lines add up to the charge above them. */
function findWrongTotals(material: string): string[] {
  const wrong: string[] = [];
  // Runs through the whole text and is not reset by a total. A later total is therefore measured
  // against all charges and deductions so far: 520, then -6, makes 514.
  let sum = 0;
  let parts: { charge: number; sum: number } | undefined;
  // Compares a finished group of parts with its charge, then forgets it so that the next group
  // starts from nothing. Without an open group it does nothing.
  const closeParts = () => {
    if (parts && parts.sum !== parts.charge) wrong.push(`parts of ${parts.charge} come to ${parts.sum}`);
    parts = undefined;
  };
  let charge = 0;
  for (const line of material.split("\n")) {
    // Only a line that ends in an amount matches. The character before the amount tells a charge
    // (space) from a total (：), so "满¥100免运费。" is passed over, as are plain words.
    const [, indent, mark, minus, figures] = /^( *)\S.*?([ ：])(-?)[¥$]([\d,.]+)$/.exec(line) ?? [];
    if (!figures) continue;
    const amount = Number(figures.replaceAll(",", "")) * (minus ? -1 : 1);
    if (indent) {
      // The first indented line opens the group and fixes the charge it belongs to. Parts of 60
      // and 40 under a charge of 100 come out even, and they stay out of the overall sum because
      // the charge is already in it.
      parts ??= { charge, sum: 0 };
      parts.sum += amount;
      continue;
    }
    // An unindented amount ends the parts above it. This has to come before `charge` takes its new
    // value.
    closeParts();
    // A total is only compared once the charges have come to something, so an amount after "："
    // with no charges before it passes.
    if (mark === " ") {
      charge = amount;
      sum += amount;
    } else if (sum && amount !== sum) wrong.push(`"${line}" should be ${sum}`);
  }
  // Parts may be the last lines of the text, with no further charge to close them.
  closeParts();
  return wrong;
}

/** The texts are dated 2027. */
function findWrongWeekdays(material: string): string[] {
  // Finds dates such as "1月1日（周五）" in either script. That one passes: 1 January 2027 is a Friday,
  // day 5, and place 5 of the string below is 五.
  return [...material.matchAll(/(\d+)月(\d+)日（(?:周|星期)(.)）/g)]
    .filter(([, month, day, weekday]) => {
      // Built and read in UTC, so the time zone of the machine can't move the day. Months count
      // from 0 here, hence the subtraction.
      const date = new Date(Date.UTC(2027, Number(month) - 1, Number(day)));
      return "日一二三四五六"[date.getUTCDay()] !== weekday;
    })
    .map(([date]) => `${date} is another day of the week`);
}

/**
 * Returns every fault of one text, not just the first. All conditions are worked out before
 * filtering, so each has to cope with an entry that is wrong in other ways too.
 */
function checkText(entry: FunctionalReadingMaterial, rules: LevelRules): string[] {
  const { material, materialHant, question, questionHant, options, optionsHant } = entry;
  const right = options.indexOf(entry.correctAnswer);
  const lines = material.split("\n").length;
  // Each Mandarin text beside its Cantonese counterpart. A missing option is paired with an empty
  // string, so the comparisons can still run; the check on the number of options reports the gap.
  const twins = [
    [material, materialHant],
    [question, questionHant],
    ...options.map((option, place) => [option, optionsHant[place] ?? ""]),
  ] as const;
  // Numbers are compared pair by pair and in order, so the same figures in another sequence count
  // as a fault. Prices stand in ¥ in Mandarin and in $ in Cantonese.
  const checks: readonly (readonly [isWrong: boolean, fault: string])[] = [
    [!isWithin(lines, rules.lines), `has ${lines} lines`],
    [materialHant.split("\n").length !== lines, "has other lines in Cantonese"],
    [!isWithin(material.length, rules.length), `is ${material.length} characters long`],
    [!isWithin(question.length, [5, 18]) || !isWithin(questionHant.length, [4, 21]), "question length"],
    [!question.endsWith("？") || !questionHant.endsWith("？"), "the question ends with ？"],
    [right < 0 || optionsHant[right] !== entry.correctAnswerHant, "the right answer is no option"],
    [
      [options, optionsHant].some(
        (texts) =>
          texts.length !== FUNCTIONAL_READING_LEVEL_CONFIG[entry.level].optionCount ||
          new Set(texts).size !== texts.length,
      ),
      "the options are too many, too few or not distinct",
    ],
    [
      !options.every((text) => isWithin(text.length, [1, 13])) ||
        !optionsHant.every((text) => isWithin(text.length, [1, 14])) ||
        [...options, ...optionsHant].some(hasLine),
      "an option is too long",
    ],
    [
      twins.some(([mandarin, cantonese]) => `${readNumbers(mandarin)}` !== `${readNumbers(cantonese)}`),
      "has other numbers in Cantonese",
    ],
    [
      twins.some(([mandarin, cantonese]) => /\$/.test(mandarin) || /¥/.test(cantonese)),
      "has the wrong currency",
    ],
    [
      options.some((option, place) => isAmount(option) && toDollars(option) !== optionsHant[place]),
      "an amount differs in Cantonese",
    ],
    [entry.scenario === "sms" && !/^[^：，。]+：[^\n]+$/.test(material), "is not a sender and a message"],
  ];
  // Sums are only checked on bills, while dates are checked in every scenario. Both run on each
  // language separately.
  return [
    ...checks.filter(([isWrong]) => isWrong).map(([, fault]) => fault),
    ...(entry.scenario === "bill" ? [material, materialHant].flatMap(findWrongTotals) : []),
    ...[material, materialHant].flatMap(findWrongWeekdays),
  ];
}

// Gathers all faults in one list and compares it with an empty one, so a failing run names
// everything that is wrong at once.
test("every text keeps the rules of its level, its numbers add up, and both languages say the same", () => {
  const faults = Object.values(FUNCTIONAL_READING_MATERIALS).flatMap((materials, index) => {
    // Integer keys are listed in ascending order, so index 0 is level 1.
    const level = (index + 1) as Level;
    const rules = LEVELS[level];
    const places = rules.places.map(
      (_, place) => materials.filter((one) => one.options.indexOf(one.correctAnswer) === place).length,
    );
    // Compared with `!==`, which is why lists are turned into strings first.
    const overall: readonly (readonly [string, is: unknown, should: unknown])[] = [
      ["scenarios", materials.map(({ scenario }) => scenario).join(" "), rules.scenarios],
      [
        "labels",
        count(materials.map((one) => `${one.scenarioLabel}/${one.scenarioLabelHant}`)),
        rules.labels,
      ],
      ["places of the right answers", `${places}`, `${rules.places}`],
      [
        "texts with a blank line",
        materials.filter(({ material }) => material.includes("\n\n")).length,
        rules.withBlankLine,
      ],
    ];
    // Texts are numbered from 1 within their level, in the order of the level's bank.
    return [
      ...overall
        .filter(([, is, should]) => is !== should)
        .map(([what, is, should]) => `level ${level}, ${what}: ${is}; should be ${should}`),
      ...materials.flatMap((one, place) =>
        checkText(one, rules).map((fault) => `level ${level}, text ${place + 1}: ${fault}`),
      ),
    ];
  });
  const all = Object.values(FUNCTIONAL_READING_MATERIALS).flat();
  const letters = all.filter(({ scenario }) => scenario === "email").map(({ material }) => material);
  const openings = count(letters.map((one) => EMAIL_OPENINGS.find(([, form]) => form.test(one))![0]));
  // The names stand in the order in which they first occur among the e-mails, so moving e-mails
  // around can change this string even when the counts stay the same.
  if (openings !== "subject 2, sender and subject 5, salutation 1, title 1") {
    faults.push(`e-mails open with: ${openings}; should be 2 subjects, 5 senders, a salutation and a title`);
  }
  const priced = all.filter(({ material }) => material.includes("¥")).length;
  // A question counts here only if all its options are bare amounts.
  const paid = all.filter(({ options }) => options.every(isAmount)).length;
  if (priced !== 24) faults.push(`${priced} texts name prices; should be 24`);
  if (paid !== 14) faults.push(`${paid} questions are answered with an amount; should be 14`);
  expect(faults).toEqual([]);
});
