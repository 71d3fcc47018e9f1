import { jsonrepair } from "jsonrepair";
import { repeatsPrompt } from "./ownWords";

const TEXT_OR_SIGN = /"(?:\\.|[^"\\])*"|["{}[\]]/g;

/** Where the value ends that begins there, though its last bracket may be missing; nothing when it was cut off before that. */
function findEnd(text: string, start: number): number | undefined {
  let depth = 0;
  let isTextOpen = false;
  for (const { 0: sign, index } of text.slice(start).matchAll(TEXT_OR_SIGN)) {
    if (sign === '"') isTextOpen = true;
    else if ("{[".includes(sign)) depth++;
    else if ("}]".includes(sign)) depth--;
    if (depth === 0) return start + index + 1;
  }
  return depth === 1 && !isTextOpen ? text.length : undefined;
}

const toHalfWidth = (sign: string): string => sign.normalize("NFKC");

/** Models write "true" for true. */
const readBoolean = (_: string, value: unknown): unknown =>
  typeof value === "string" && /^(?:true|false)$/i.test(value) ? value.toLowerCase() === "true" : value;

/** Models forget signs, set too many, or write Chinese ones between the texts. */
function parseValue(json: string): unknown {
  const plain = json.replace(
    /("(?:\\.|[^"\\])*"|'(?:\\.|[^'\\])*'|“[^”]*”)|[：，]/g,
    (sign, text) => text ?? toHalfWidth(sign),
  );
  try {
    return JSON.parse(jsonrepair(plain), readBoolean);
  } catch {
    return undefined;
  }
}

/** The values that stand in a reply, among whatever words, fences and braces. */
function listValues(reply: string): unknown[] {
  const text = reply.replace(/[｛｝［］]/g, toHalfWidth);
  const values: unknown[] = [];
  const opening = /[{[]/g;
  for (let found = opening.exec(text); found; found = opening.exec(text)) {
    const end = findEnd(text, found.index);
    const value = end && parseValue(text.slice(found.index, end));
    if (!value) continue;
    values.push(value);
    opening.lastIndex = end;
  }
  return values;
}

type AiRecord = Record<string, unknown>;

/** The outermost records of a reply that are what was asked for, whatever they are wrapped in. */
export function findRecords(reply: string, isAsked: (record: AiRecord) => boolean): AiRecord[] {
  const search = (value: unknown): AiRecord[] => {
    if (typeof value !== "object" || value === null) return [];
    const record = value as AiRecord;
    return isAsked(record) ? [record] : Object.values(record).flatMap(search);
  };
  return search(listValues(reply));
}

/** A reason takes some words: "不适用", "Not applicable" and false are none. */
const isReason = (value: unknown): boolean =>
  value === true || /(?:\p{Script=Han}\P{Script=Han}*){5}|\p{L} \p{L}+ \p{L}/u.test(String(value));

/** A field's name and, behind a colon, what belongs there in Chinese words. */
const FIELD = /"([a-z]\w*)"(?:\s*[：:]\s*["[]*(\p{Script=Han}[^"\n]+))?/giu;

/**
 * The last record with any field of this form; an empty one when there is none. A value that only repeats the form is left out.
 * Of whoever couldn't answer, a cry for help is heard all the same.
 */
export function readAiRecord(reply: string, form: string): AiRecord {
  const fields = [...form.matchAll(FIELD)].map(([, field = "", meaning = ""]) => [field, meaning] as const);
  const meanings = new Map([["care", ""], ...fields]);
  const isRepeated = (field: string, value: unknown) =>
    typeof value === "string" &&
    value !== "" &&
    (meanings.get(field)?.startsWith(value) || repeatsPrompt(value, form));
  const records = findRecords(reply, (record) => Object.keys(record).some((field) => meanings.has(field)));
  const said = Object.entries(records.at(-1) ?? {}).filter((entry) => !isRepeated(...entry));
  const { refusal, ...record } = Object.fromEntries(said);
  return isReason(refusal) ? { care: record.care } : record;
}

/** Some models count to ten, or to one, whatever they were told: their best would be shown as 9 of 100. */
export const mayCountToTen = (...scores: readonly number[]): boolean => {
  const best = Math.max(...scores);
  return best > 0 && best <= 10;
};

/** Models write numbers as texts now and then: "95", "95分", "95/100", "L2", "15 分钟". */
export function readNumber(value: unknown): number | undefined {
  const text = typeof value === "number" || typeof value === "string" ? String(value).normalize("NFKC") : "";
  const [, number] = /^[^\d-]{0,8}(\d+(?:\.\d+)?)(?:\s*\/\s*100|[^\d/]{0,8})$/.exec(text) ?? [];
  return number === undefined ? undefined : Number(number);
}
