/*
 * Checks the exact characters written for two passing lines and two lasting ones, on a terminal
 * and in a log.
 */
import { expect, test } from "vitest";
import { createTeller } from "./teller";

test.each([
  { where: "a terminal, in one line", isTTY: true, shown: "  1 %\r\x1b[K  2 %\r\x1b[K  done\n  more\n" },
  { where: "a log, without all the steps between", isTTY: false, shown: "  1 %\n  done\n  more\n" },
])("what is told goes to $where", ({ isTTY, shown }) => {
  let written = "";
  const write = (text: string) => {
    written += text;
    return true;
  };
  const tell = createTeller({ isTTY, write });
  tell("1 %", true);
  tell("2 %", true);
  // This takes the place of "2 %" on a terminal only.
  tell("done");
  tell("more");
  expect(written).toBe(shown);
});
