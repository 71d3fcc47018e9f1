import { render } from "@testing-library/react";
import { expect, test } from "vitest";
import { Phrases } from "./Phrases";

/** A bar where a line may end, beside the places after a comma; square brackets around what stays together if it can. */
const show = (text: string) =>
  render(<Phrases text={text} />)
    .container.innerHTML.replaceAll("<wbr>", "|")
    .replace(/<span[^>]*>/g, "[")
    .replaceAll("</span>", "]");

test.each([
  { name: "a short text stays whole", text: "很好，选得准！", shown: "很好，选得准！" },
  {
    name: "sentences stay together",
    text: "今天表现很棒！继续保持！",
    shown: "[今天表现很棒！][继续保持！]",
  },
  {
    name: "short phrases break after the comma alone",
    text: "请走到窗边，再交给我",
    shown: "请走到窗边，再交给我",
  },
  {
    name: "a long phrase breaks between words",
    text: "星期天我们一起去公园",
    shown: "星期天|我们|一起去|公园",
  },
  {
    name: "a quotation mark stays with its word",
    text: '我们说的是"感冒药"',
    shown: '我们|说|的是"感冒|药"',
  },
])("$name", ({ text, shown }) => {
  expect(show(text)).toBe(shown);
});
