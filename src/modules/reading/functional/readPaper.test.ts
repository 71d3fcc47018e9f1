/*
 * Checks how a text is split into title, lines, signature and serial number, first on a whole bill
 * and then on short notices and e-mails.
 */
import { expect, test } from "vitest";
import { readPaper } from "./readPaper";

test("a bill has its prices in a column: charges, their parts, deductions and totals", () => {
  // Holds one line for nearly every branch of the price reading. The indented price becomes a
  // part, and the sentence with ¥100 in its middle stays plain text.
  const bill = `网购订单
火车票损失 ¥104
  票价 ¥520
优惠 -¥6
实付：¥1,100.50
付款方式：货到付款
满¥100免运费。
编号：059`;
  expect(readPaper(bill, "bill")).toEqual({
    title: "网购订单",
    lines: [
      { kind: "charge", name: "火车票损失", amount: "¥104", isIndented: false },
      { kind: "charge", name: "票价", amount: "¥520", isIndented: true },
      { kind: "charge", name: "优惠", amount: "-¥6", isIndented: false },
      { kind: "total", name: "实付：", amount: "¥1,100.50" },
      { kind: "field", name: "付款方式：", text: "货到付款" },
      { kind: "text", text: "满¥100免运费。", isIndented: false },
    ],
    serial: "编号：059",
  });
});

// A lone line is no title, a notice needs a blank line below its title to be signed, and a last
// line ending in "。" is no signature.
test.each([
  { text: "今日休息", scenario: "notice" as const, title: undefined, signature: undefined },
  { text: "升降機維修\n請使用樓梯", scenario: "notice" as const, title: "升降機維修", signature: undefined },
  {
    text: "屋苑通告\n\n請關好窗戶。\n管理處\n編號：060",
    scenario: "notice" as const,
    title: "屋苑通告",
    signature: "管理處",
  },
  {
    text: "主旨：星期五聚餐\n大家好！\n阿陳",
    scenario: "email" as const,
    title: undefined,
    signature: "阿陳",
  },
  {
    text: "張先生：\n你已報名。\n請帶帽。",
    scenario: "email" as const,
    title: undefined,
    signature: undefined,
  },
])("$text: title $title, signed by $signature", ({ text, scenario, title, signature }) => {
  const paper = readPaper(text, scenario);
  expect([paper.title, paper.signature]).toEqual([title, signature]);
});
