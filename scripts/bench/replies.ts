import { readFileSync } from "node:fs";
import { isDeepStrictEqual } from "node:util";
import { CALL_NAMES, type CallInput, type CallName, callWith, getSampleInput } from "./modelCalls";

const USAGE = `What the application makes of replies by language models.

node scripts/replies.mjs --prompts [operation]   what each operation asks, and with which input
node scripts/replies.mjs cases.json              what is lost, altered or shown

cases.json is a list of {"operation", "input"?, "reply", "kind": "good" or "bad", "expect"?}.
A list in place of the reply holds what the model says when it is asked once more.
"input" changes fields of the one that --prompts shows; "uiLanguage": "zh-HK" is one for all.
A good reply is lost when nothing comes of it, and altered when something else comes than "expect": of a record, only
the fields named there count, and of texts no spaces. A bad one is shown when anything comes of it.`;

interface ReplyCase {
  operation: CallName;
  input?: CallInput;
  reply: string | string[];
  kind: "good" | "bad";
  expect?: unknown;
}

const GOALS = { good: "3 % lost or altered", bad: "2 % shown" };

const toReply = (content: string) => Response.json({ choices: [{ message: { content } }] });

const withoutSpaces = (text: unknown) => String(text).replace(/\s/g, "");

function isAsExpected(expected: unknown, value: unknown): boolean {
  if (typeof expected === "string") return withoutSpaces(expected) === withoutSpaces(value);
  if (typeof expected !== "object" || expected === null) return isDeepStrictEqual(expected, value ?? null);
  if (Array.isArray(expected) && expected.length !== Object(value).length) return false;
  return Object.entries(expected).every(([field, part]) => isAsExpected(part, Object(value)[field]));
}

/** Fields without a text say nothing. */
const withoutEmpty = (value: unknown): unknown =>
  value && JSON.parse(JSON.stringify(value, (_, part) => (part === "" ? undefined : part)));

async function judge({ operation, input = {}, reply, kind, expect }: ReplyCase) {
  const replies = [reply].flat();
  const value = await callWith(operation, input, () =>
    toReply(replies.length > 1 ? replies.shift()! : replies[0]!),
  );
  const nothings = [
    undefined,
    await callWith(operation, input, () => toReply("")),
    await callWith(operation, input, () => new Response("", { status: 400 })),
  ];
  const isNothing = [{}, ...nothings].some((nothing) =>
    isDeepStrictEqual(withoutEmpty(nothing), withoutEmpty(value)),
  );
  if (kind === "bad") return { value, fault: isNothing ? "" : "shown" };
  // What stands in for a reply may be just what it says.
  if (expect !== undefined && isAsExpected(expect, value)) return { value, fault: "" };
  return { value, fault: isNothing ? "lost" : expect === undefined ? "" : "altered" };
}

async function printPrompts(names: readonly CallName[]): Promise<void> {
  for (const name of names) {
    const asked: { role: string; content: unknown }[][] = [];
    await callWith(name, {}, ({ messages }) => {
      asked.push(messages);
      return toReply("");
    });
    console.log(`\n${"=".repeat(20)} ${name}\ninput: ${JSON.stringify(getSampleInput(name))}`);
    for (const { role, content } of asked[0] ?? []) {
      const text =
        typeof content === "string" ? content : JSON.stringify(content, null, 1).replaceAll("\\n", "\n");
      console.log(`\n--- ${role}\n${text}`);
    }
  }
}

async function judgeAll(cases: readonly ReplyCase[]): Promise<void> {
  const faults = { good: 0, bad: 0 };
  for (const [place, one] of cases.entries()) {
    const { value, fault } = await judge(one);
    if (!fault) continue;
    faults[one.kind]++;
    console.log(`${fault}: case ${place}, ${one.operation}\n  reply:  ${JSON.stringify(one.reply)}`);
    if (one.expect !== undefined) console.log(`  expect: ${JSON.stringify(one.expect)}`);
    console.log(`  came:   ${JSON.stringify(value)}`);
  }
  for (const kind of ["good", "bad"] as const) {
    const count = cases.filter((one) => one.kind === kind).length;
    console.log(`${kind}: ${faults[kind]} of ${count} (goal: ${GOALS[kind]})`);
  }
}

const [first, second] = process.argv.slice(2);
const { log } = console;
// The application writes down each reply that it can't read.
Object.assign(console, { info() {}, warn() {}, error() {} });
if (first === "--prompts") await printPrompts(CALL_NAMES.filter((name) => !second || name === second));
else if (first) await judgeAll(JSON.parse(readFileSync(first, "utf8")));
else log(USAGE);
process.exit(0);
