/*
 * Runs the content generation service against a scripted model and an in-memory backend, and
 * checks what is returned, what is stored and how refusals surface. Replies pass through the real
 * prompts, parsing and insert; the model call, the network function and the clock are replaced.
 * The rows array is the state a test shares with the service: inserts append to it, some tests
 * push into it directly, and reads are answered from it. The last test follows an item from the
 * model's reply through storage and the approved-content loader to the exercise built from it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AiContentModuleId, ApprovedContentItem } from "@/content";
import { createApprovedContentLoader } from "@/content/approved/approvedContentLoader";
import { createBackendClient, createMemoryStore } from "@/core";
import type { Level } from "@/core/ui";
import { readApprovedEntries } from "@/modules/expression/repetition";
import { buildRepetitionItems } from "@/modules/expression/repetition/items";
import { readApprovedInstructions } from "@/modules/listening/functional/approvedInstructions";
import { buildFunctionalListeningItems } from "@/modules/listening/functional/items";
import { readApprovedSentences } from "@/modules/listening/sentence/approvedSentences";
import { buildSentenceComprehensionItems } from "@/modules/listening/sentence/items";
import type { AiChatMessage } from "@/speech";
import { createContentGenerationService } from "./contentGenerationService";
import { CONTENT_MODULE_LABELS } from "./types";

beforeEach(() => {
  for (const method of ["warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * A fixed clock makes the time in the export header exact: toISOString adds the milliseconds, so
 * it reads 08:00:00.000Z.
 */
const NOW = Date.parse("2027-03-01T08:00:00Z");

type Row = Record<string, unknown>;

/** A model with one reply, and a backend that keeps the rows it is sent or answers each request with a refusal. */
function setUp(reply: string | ((messages: readonly AiChatMessage[]) => string), refusal?: object) {
  const rows: Row[] = [];
  const requests: URL[] = [];
  const client = createBackendClient(
    "https://backend.example",
    "public-key",
    createMemoryStore(),
    async (url, init) => {
      // Recorded before the refusal is considered, so a test can look up the query of any request,
      // the latest with at(-1).
      requests.push(new URL(String(url)));
      if (refusal) return Response.json(refusal, { status: 403 });
      // The service inserts a batch as an array, so the body is spread into single rows.
      if (init?.method === "POST") rows.push(...JSON.parse(String(init.body)));
      // A PATCH answers with an empty list, which stands for an update that matched no row. Reads
      // get the whole array in insertion order: filters, sorting and limit are not applied here,
      // so a test has to check those in the request's URL.
      return Response.json(init?.method === "PATCH" ? [] : rows);
    },
  );
  const service = createContentGenerationService({
    client,
    isBackendConfigured: true,
    callContentGenerationModel: async (messages) => (typeof reply === "string" ? reply : reply(messages)),
    now: () => NOW,
  });
  return { service, client, rows, requests };
}

/**
 * Both texts must equal the ones readItems throws. It picks the second for a blank reply or one
 * with an empty pair of brackets, and the first for whatever else yields no item.
 */
const UNREADABLE = "AI 输出格式错误，无法解析";
const EMPTY = "AI 返回了空数组";
const one = { id: 1, text: "喝水", textHant: "飲水", pinyin: "hē shuǐ", jyutping: "jam2 seoi2" };
const two = { id: 2, text: "关门", textHant: "閂門", pinyin: "guān mén", jyutping: "saan1 mun4" };
const REMARK = "练习次数太少，还写不出题目。";

test.each([
  {
    name: "a fenced list in prose",
    reply: `好的：\n\`\`\`json\n${JSON.stringify([one, two])}\n\`\`\`\n完成。`,
    items: [one, two],
  },
  { name: "a remark with brackets", reply: `以下是[2]项：${JSON.stringify([one, two])}`, items: [one, two] },
  {
    name: "an item on each line",
    reply: `${JSON.stringify(one)}\n${JSON.stringify(two)}`,
    items: [one, two],
  },
  { name: "a list under items", reply: JSON.stringify({ items: [one] }), items: [one] },
  { name: "a list under data", reply: JSON.stringify({ items: null, data: [one] }), items: [one] },
  {
    name: "numbers written as texts",
    reply: JSON.stringify([{ ...one, id: "1", level: "2" }]),
    items: [{ ...one, id: 1, level: 2 }],
  },
  { name: "one item by itself", reply: JSON.stringify(one), items: [one] },
  { name: "an item among nonsense", reply: JSON.stringify(["抱歉", one, null]), items: [one] },
  { name: "nothing", reply: "", fault: EMPTY },
  { name: "an empty list", reply: '{"items": []}', fault: EMPTY },
  { name: "prose", reply: "抱歉，我无法完成。", fault: UNREADABLE },
  { name: "a list cut short", reply: '[{"id": 1, "text": "喝', fault: UNREADABLE },
  { name: "null", reply: "null", fault: UNREADABLE },
  { name: "an excuse in JSON", reply: '{"error": "内容太长"}', fault: UNREADABLE },
  { name: "a text for a list", reply: '{"items": "喝水"}', fault: UNREADABLE },
  {
    name: "a remark in an item",
    reply: JSON.stringify([{ ...one, text: REMARK, pinyin: "" }]),
    fault: UNREADABLE,
  },
  {
    name: "a remark in every field",
    reply: JSON.stringify([{ id: 1, text: REMARK, textHant: REMARK, pinyin: REMARK, jyutping: REMARK }]),
    fault: UNREADABLE,
  },
])("the model answers with $name", async ({ reply, items, fault }) => {
  // The five items asked for are no condition: a reply with two is accepted, and savedCount is 2.
  const { service, rows } = setUp(reply);
  const generated = service.generateContent("repetition", 2, 5);
  if (fault) await expect(generated).rejects.toThrow(fault);
  else expect(await generated).toEqual({ items, savedCount: items!.length });
  // A faulty reply has no items in its case, so the expected list is empty: readItems throws
  // before the insert, and nothing half-read is stored.
  expect(rows).toEqual(
    (items ?? []).map((content) => ({ module: "repetition", level: 2, content, status: "pending" })),
  );
});

test("a refusing backend is never taken for an empty or a willing one", async () => {
  const { service } = setUp(JSON.stringify([one]), { message: "row-level security", code: "42501" });
  // The items come back although none was stored, so the model's work isn't lost. The refusal is
  // the backend's own message because the error has a code; without one the service would give its
  // network text.
  expect(await service.generateContent("repetition", 1, 1)).toEqual({
    ...{ items: [one], savedCount: 0, refusal: "row-level security" },
  });
  // Changes report a refusal as false, while the reads below reject. Had they resolved with an
  // empty list or zeros, a refusal would look like having nothing to review.
  expect(await service.approveContent("r1", "admin")).toBe(false);
  await expect(service.loadGeneratedContent()).rejects.toMatchObject({ code: "42501" });
  await expect(service.getContentStats()).rejects.toBeTruthy();
  await expect(service.exportApprovedContent("reading")).rejects.toBeTruthy();
});

test("the list shows a row's fields in the order of its training, and rows of a training that is gone", async () => {
  const { service, rows } = setUp("");
  rows.push(
    { module: "repetition", level: 1, content: { textHant: "飲水", text: "喝水", note: "短", id: 1 } },
    { module: "poems", level: 1, content: one },
  );
  const [phrase, poem] = await service.loadGeneratedContent();
  // The known fields come first, in the order of the module's example. The unknown note follows,
  // because the content is spread after them and a key that is already there keeps its place.
  expect(Object.keys(phrase!.content)).toEqual(["id", "text", "textHant", "note"]);
  expect(poem!.content).toEqual(one);
});

test("a change that met no row didn't happen, though the backend reports no error", async () => {
  // No refusal is set: the PATCH succeeds with an empty list, and isDone counts that as not done.
  const { service } = setUp("");
  expect(await service.updateContentItem("r1", one)).toBe(false);
  expect(await service.rejectContent("r1", "")).toBe(false);
});

test("the exported file names its module and holds the items as a list", async () => {
  const { service, rows, requests } = setUp("");
  expect(await service.exportApprovedContent("reading")).toBe("// 没有已批准的内容可导出");
  rows.push({ module: "reading", level: 1, content: two }, { module: "reading", level: 1, content: one });
  // The header ends with an empty element, so joining leaves one blank line before the JSON. The
  // indented JSON has no blank line itself, so the split gives exactly two parts.
  const [header, list] = (await service.exportApprovedContent("reading")).split("\n\n");
  expect(header!.split("\n")).toEqual([
    "// AI 生成内容导出",
    "// 模块: reading",
    "// 数量: 2",
    "// 导出时间: 2027-03-01T08:00:00.000Z",
    "// 审核状态: 全部已批准",
  ]);
  expect(JSON.parse(list!)).toEqual([two, one]);
  // The order is checked in the query, since the stub doesn't sort. Items of one batch share
  // created_at, so the number inside the content decides next, then the row's id.
  expect(Object.fromEntries(requests.at(-1)!.searchParams)).toMatchObject({
    ...{
      module: "eq.reading",
      status: "eq.approved",
      order: "created_at.desc,content->id.asc,id.asc",
      limit: "200",
    },
  });
});

/** How trainings make exercises of approved items; the other three modules have no training that reads theirs. */
const TRAININGS: Partial<
  Record<AiContentModuleId, (items: ApprovedContentItem[], level: Level) => unknown[]>
> = {
  // Nine exercises are asked for, here and below, yet the test expects one: a single approved item
  // must not be repeated to fill the count.
  repetition: (items, level) => buildRepetitionItems(readApprovedEntries(items), "cantonese", level, 9),
  sentenceComprehension: (items, level) =>
    buildSentenceComprehensionItems({
      ...{ pool: readApprovedSentences(items), language: "cantonese", level, count: 9 },
    }).gefItems,
  functionalListening: (items, level) =>
    buildFunctionalListeningItems(readApprovedInstructions(items), "cantonese", level, 9).gefItems,
};

/** Answers with the item that the request gives as its format. */
const repeat = (messages: readonly AiChatMessage[]) => {
  // Relies on the layout of the prompt: the format must stand on the third line of the user
  // message, with N as its id. N is no JSON, so it becomes 7, the startId the test passes.
  const format = messages[1]!.content.split("\n")[2]!;
  return `[${format.slice(format.indexOf("{")).replace('"id":N', '"id":7')}]`;
};
/** Does exactly as it is told: such an item with texts of its own. */
const obey = (messages: readonly AiChatMessage[]) => repeat(messages).replace(/(\p{Script=Han})"/gu, '$1啊"');

const LEVELS = [1, 2, 3, 4, 5] as const;
test.each(
  (Object.keys(CONTENT_MODULE_LABELS) as AiContentModuleId[]).flatMap((module) =>
    LEVELS.map((level) => ({ module, level })),
  ),
)("an item written as asked can be practised: $module, level $level", async ({ module, level }) => {
  // An example handed back unchanged has to be rejected. The next model appends a character to
  // texts that end in Han script, so "喝水" would become "喝水啊", and that item has to pass.
  await expect(setUp(repeat).service.generateContent(module, level, 1, 7)).rejects.toThrow(UNREADABLE);
  const { service, client, rows } = setUp(obey);
  await service.generateContent(module, level, 1, 7);
  expect(rows).toHaveLength(1);
  // Shares the client with the service, so it reads the row just inserted. That row is still
  // pending, but the stub ignores the status filter, and no approval step is needed.
  const { loadApprovedContent } = createApprovedContentLoader({
    ...{ client, isBackendConfigured: true, store: createMemoryStore(), now: () => NOW },
  });
  const approved = await loadApprovedContent(module);
  // toMatchObject also compares the length of arrays, so exactly one item must survive the loader.
  expect(approved).toMatchObject([{ level }]);
  const build = TRAININGS[module];
  // Modules without an entry in TRAININGS end at the loader's check.
  if (build) expect(build(approved, level)).toHaveLength(1);
});
