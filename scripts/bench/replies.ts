/*
 * Runs prepared replies through the application's model calls and reports what comes of them.
 * callWith is handed a function that returns a Response, so the text of a case takes the place of
 * what a model would say. With --prompts that function also records the messages it gets, and
 * printPrompts writes them out. With a file of cases, judgeAll hands them one by one to judge,
 * prints those with a fault and closes with a count for each kind.
 */
import { readFileSync } from "node:fs";
import { isDeepStrictEqual } from "node:util";
import {
  CALL_NAMES,
  type CallInput,
  type CallName,
  CHOICES,
  callWith,
  getSampleInput,
  getSampleReply,
} from "./modelCalls";

const USAGE = `What the application makes of replies by language models.

node scripts/replies.mjs --prompts [operation [input]]   what each operation asks, and with which input
node scripts/replies.mjs cases.json                      what is lost, altered or shown

cases.json is a list of {"operation", "input"?, "reply", "kind": "good" or "bad", "expect"?}.
A list in place of the reply holds what the model says when it is asked once more.
"input" changes fields of the one that --prompts shows; "uiLanguage": "zh-HK" is one for all.
A good reply is lost when nothing comes of it, and altered when something else comes than "expect": of a record, only
the fields named there count, and of texts no spaces. A bad one is shown when anything comes of it.
What comes of "refusal" and "care" are no fields of their own. The scores of a talk are held between 5 and 98.`;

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

/**
 * Goes down into records and lists by calling itself on each part that is expected. {a: 1} accepts
 * {a: 1, b: 2}, as unnamed fields are not looked at, but [1] refuses [1, 2], as lists must be
 * equally long. Object(value) turns null into an empty object, so a missing part compares as
 * undefined instead of throwing. An expected null also accepts undefined.
 */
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
  // Of several replies each is used up in turn, but the last one stays: with ["a", "b"] the first
  // request gets "a" and any later one "b". A single reply answers every request.
  const value = await callWith(operation, input, () =>
    toReply(replies.length > 1 ? replies.shift()! : replies[0]!),
  );
  // What an operation returns when it has nothing to go on differs, so it is found by running the
  // same operation with an empty reply and with a failing status.
  const nothings = [
    undefined,
    await callWith(operation, input, () => toReply("")),
    await callWith(operation, input, () => new Response("", { status: 400 })),
  ];
  // Both sides lose their empty texts first, so a result of {note: ""} equals {} and counts as
  // nothing.
  const isNothing = [{}, ...nothings].some((nothing) =>
    isDeepStrictEqual(withoutEmpty(nothing), withoutEmpty(value)),
  );
  // For a bad reply "expect" plays no part: anything beyond nothing is a fault.
  if (kind === "bad") return { value, fault: isNothing ? "" : "shown" };
  // What stands in for a reply may be just what it says.
  if (expect !== undefined && isAsExpected(expect, value)) return { value, fault: "" };
  return { value, fault: isNothing ? "lost" : expect === undefined ? "" : "altered" };
}

/** Of a picture only what is asked about it. */
const toText = (content: unknown): string =>
  Array.isArray(content) ? content.map(({ text }) => text ?? "(picture)").join("\n") : String(content);

async function printPrompts(name: CallName, input: CallInput): Promise<void> {
  const asked: { role: string; content: unknown }[][] = [];
  // The empty reply makes an operation that retries ask again, which puts its second request into
  // the list as well.
  await callWith(name, input, ({ messages }) => {
    asked.push(messages);
    return toReply("");
  });
  const whole = { ...getSampleInput(name), ...input };
  console.log(`\n${"=".repeat(20)} ${name}\ninput: ${JSON.stringify(whole)}`);
  for (const field of Object.keys(whole)) {
    if (CHOICES[field]) console.log(`${field}: ${CHOICES[field].join(", ")}`);
  }
  const [first = [], second] = asked;
  for (const { role, content } of first) console.log(`\n--- ${role}\n${toText(content)}`);
  // Where the second request repeats the first text and adds to it, cutting out the first text
  // leaves the addition. Without a second request this is empty and nothing is printed.
  const again = toText(second?.at(-1)?.content ?? "").replace(toText(first.at(-1)?.content), "");
  if (again) console.log(`\n--- asked once more, where that can't be read\n${again.trim()}`);
  const reply = getSampleReply(name);
  // Takes no changed input, because the sample reply belongs to the sample input.
  const expect = await callWith(name, {}, () => toReply(reply));
  console.log(`\n--- a good reply, and what comes of it\n${JSON.stringify({ reply, expect }, null, 2)}`);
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

const [first, operation, input = "{}"] = process.argv.slice(2);
// The application writes down each reply that it can't read.
Object.assign(console, { info() {}, warn() {}, error() {} });
if (first === "--prompts") {
  const names = CALL_NAMES.filter((name) => !operation || name === operation);
  for (const name of names) await printPrompts(name, JSON.parse(input));
} else if (first) await judgeAll(JSON.parse(readFileSync(first, "utf8")));
else console.log(USAGE);
// Faults are told by the printed lines and not by the exit code, which is 0 once the report is
// out.
process.exit(0);
