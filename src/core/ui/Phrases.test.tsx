/*
 * Pins where `Phrases` lets a line end and what it holds together, by turning the rendered markup
 * into a short notation and comparing strings. The words come from the runtime's own
 * `Intl.Segmenter` dictionary, so the expected places rest on that as well as on the component's
 * rules.
 */
import { render } from "@testing-library/react";
import { expect, test } from "vitest";
import { Phrases } from "./Phrases";

/** A bar where a line may end, beside the places after a comma; square brackets around what stays together if it can. */
const show = (text: string) =>
  render(<Phrases text={text} />)
    .container.innerHTML.replaceAll('<wbr aria-hidden="true">', "|")
    .replace(/<span[^>]*>/g, "[")
    .replaceAll("</span>", "]");

// Each text has at most 16 characters, so commas part it as well as sentence ends. In "昨天晚上，下雨"
// the first part is longer than three characters before its last one, hence the inner brackets
// round "上，".
test.each([
  { name: "sentences stay together", text: "今天去公园！明天看书！", shown: "[今天去|公园！][明天|看书！]" },
  { name: "so do the parts of a short one", text: "很好，选得准！", shown: "[很好，][选|得准！]" },
  { name: "lines end between words", text: "星期天我们去公园", shown: "星期天|我们去|公园" },
  {
    name: "none within a word that the dictionary lacks",
    text: "点击麦克风描述",
    shown: "点击|麦克风|描述",
  },
  { name: "nor before a particle", text: "超市关门了怎么办", shown: "超市|关门了|怎么办" },
  { name: "no more is held together than there is room for", text: "别人帮了忙", shown: "别人帮了|忙" },
  { name: "a Cantonese word stays whole", text: "練習得唔錯", shown: "練習得|唔錯" },
  {
    name: "a number stays whole, whatever stands before it",
    text: "电话：13296072",
    shown: "电话：|13296072",
  },
  {
    name: "a comma stays with the end of a long word",
    text: "昨天晚上，下雨",
    shown: "[昨天晚[上，]][下雨]",
  },
  { name: "a quotation mark stays with its word", text: '我们说"苹果"', shown: '我们说"苹果"' },
])("$name", ({ text, shown }) => {
  expect(show(text)).toBe(shown);
});
