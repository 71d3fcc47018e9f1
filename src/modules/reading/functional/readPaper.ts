/*
 * Splits an everyday text into typed lines, so that each can be laid out like its printed
 * original. `readPaper` first takes off a serial number at the end, then has `readLine` classify
 * each remaining row. Title and signature are then lifted from the two ends, so they don't appear
 * among the lines as well. The scenario decides whether prices are looked for and whether a
 * signature is possible.
 */
import type { FunctionalReadingScenario } from "./types";

/** What a line of an everyday text is; its parts stand where they do on the real thing. */
export type PaperLine =
  | { kind: "text"; text: string; isIndented: boolean }
  /** "name：value" */
  | { kind: "field"; name: string; text: string }
  /** With its number or dash. */
  | { kind: "point"; mark: string; text: string; isIndented: boolean }
  /** `isIndented`: a part of the charge above it. */
  | { kind: "charge"; name: string; amount: string; isIndented: boolean }
  | { kind: "total"; name: string; amount: string }
  | { kind: "gap" };

export interface Paper {
  title?: string;
  lines: readonly PaperLine[];
  /** Who signs. */
  signature?: string;
  /** Tells repeated texts apart. */
  serial?: string;
}

const SERIAL = /^(?:编号|編號)：\d+$/;
/**
 * The name runs to the last space before the amount: "火车票损失 ¥104" gives "火车票损失" and "¥104".
 */
const CHARGE = /^( *)(\S.*) (-?[¥$][\d,.]+)$/;
const TOTAL = /^(\S.*：)(-?[¥$][\d,.]+)$/;
const POINT = /^( *)(\d+\.|[一二三四五六七八九十]+、|-) *(.+)$/;
/**
 * Two to six characters without punctuation before the colon, so a longer clause that happens to
 * contain one stays text.
 */
const FIELD = /^([^：，。]{2,6}：)(.+)$/;

/**
 * The order of the tests matters: "实付：¥20" would also pass as a field, and a numbered item with a
 * price as a point.
 */
function readLine(line: string, hasPrices: boolean): PaperLine {
  if (!line) return { kind: "gap" };
  if (hasPrices) {
    const [, indent, item, price = ""] = CHARGE.exec(line) ?? [];
    if (item) return { kind: "charge", name: item, amount: price, isIndented: !!indent };
    const [, sum, amount = ""] = TOTAL.exec(line) ?? [];
    if (sum) return { kind: "total", name: sum, amount };
  }
  const [, indent, mark, point = ""] = POINT.exec(line) ?? [];
  if (mark) return { kind: "point", mark, text: point, isIndented: !!indent };
  const [, name, value = ""] = FIELD.exec(line) ?? [];
  if (name) return { kind: "field", name, text: value };
  return { kind: "text", text: line.trim(), isIndented: line.startsWith(" ") };
}

/** A title or a name, not a sentence. */
const readName = (line: PaperLine | undefined) =>
  line?.kind === "text" && !/[。！？：]$/.test(line.text) ? line.text : undefined;

export function readPaper(material: string, scenario?: FunctionalReadingScenario): Paper {
  const rows = material.split("\n");
  // Taken off before the rows are counted, so a single sentence with a serial number still counts
  // as one line.
  const serial = SERIAL.test(rows.at(-1) ?? "") ? rows.pop() : undefined;
  const lines = rows.map((row) => readLine(row, scenario === "bill" || scenario === "menu"));
  // A lone line is the message itself; read as a title, it would leave no lines.
  if (lines.length === 1) return { lines, serial };

  const title = readName(lines[0]);
  if (title) lines.shift();
  // Looks at the row after the title, so the title must be gone by now. The blank row itself is
  // dropped.
  const isFormal = lines[0]?.kind === "gap";
  if (isFormal) lines.shift();
  const isSigned = scenario === "email" || (scenario === "notice" && isFormal);
  const signature = isSigned ? readName(lines.at(-1)) : undefined;
  if (signature) lines.pop();
  return { title, lines, signature, serial };
}
