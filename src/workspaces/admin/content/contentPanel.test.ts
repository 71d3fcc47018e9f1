/*
 * Drives the content panel through its public methods with replaced services, and checks the state
 * a screen would draw. Tests open a panel with two pending rows, swap in the service whose answer
 * matters, act, and read getState. Many of them turn on timing or failure: answers that come late,
 * in the wrong order or not at all must neither lose typed text nor show a change that didn't
 * happen.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createContentPanel } from "./contentPanel";
import type { AiGeneratedContentRow } from "./types";

beforeEach(() => {
  vi.spyOn(console, "error").mockReturnValue();
});

const row = (id: string, text: string): AiGeneratedContentRow => ({
  ...{ id, module: "repetition", level: 2, content: { id: 1, text }, status: "pending" },
  ...{ reviewed_at: null, reviewed_by: null, reviewer_note: null, created_at: "2027-03-01T08:00:00Z" },
});
/**
 * The two rows differ in id and text. The panel tracks the open editor and the busy rows by id, so
 * the ids must stay distinct.
 */
const SOY_MILK = row("a", "热豆浆");
const WALK = row("b", "去公园散步");

/**
 * Takes the type from the function's parameter, as the interface behind it isn't exported. The
 * default value makes that parameter optional, hence NonNullable.
 */
type Services = NonNullable<Parameters<typeof createContentPanel>[0]>;

/** A panel whose services do what they are asked, unless a test says otherwise. */
async function openPanel(given: Services = {}) {
  // Services not named here fall back to the panel's real ones, so a test that rejects or exports
  // has to pass its own. What a test gives is spread last and wins.
  const services = {
    generateContent: vi.fn(async () => ({ items: [{}], savedCount: 1 })),
    loadGeneratedContent: vi.fn(async () => [SOY_MILK, WALK]),
    getContentStats: async () => ({ pending: 2, approved: 0, rejected: 0 }),
    updateContentItem: vi.fn(async () => true),
    approveContent: vi.fn(async () => true),
    deleteContentItem: vi.fn(async () => true),
    getReviewerId: () => "admin",
    ...given,
  };
  const panel = createContentPanel(services);
  // Loads list and statistics first. Without rows the panel can't compare the editor's text with
  // the stored one and would see nothing unsaved.
  await panel.open();
  return { panel, services };
}

test.each([
  {
    name: "stored",
    result: { items: [{}, {}], savedCount: 2 },
    says: { success: "成功生成 2 项，已存入数据库" },
  },
  {
    name: "without a backend",
    result: { items: [{}], savedCount: 0 },
    says: { success: "成功生成 1 项（数据库未配置，仅返回结果）" },
  },
  {
    name: "refused by the backend",
    result: { items: [{}], savedCount: 0, refusal: "没有权限" },
    says: { success: "", error: "已生成 1 项，但没有存入数据库：没有权限" },
  },
])("generated items, $name", async ({ result, says }) => {
  // A savedCount of 0 has two meanings, and only the refusal tells them apart: with one the panel
  // shows an error, without one a success that nothing was stored.
  const { panel } = await openPanel({ generateContent: async () => result });
  await panel.generate();
  expect(panel.getState()).toMatchObject({ ...says, isBusy: false });
});

test("a second press while the model writes changes nothing, and a failure says why", async () => {
  // Replaced by the promise's own reject once the model is called, so the test decides when the
  // generation fails.
  let fail = (_reason: Error) => {};
  const generateContent = vi.fn(() => new Promise<never>((_, reject) => (fail = reject)));
  const { panel } = await openPanel({ generateContent });
  const generation = panel.generate();
  // generate awaits startOver before it starts the work, so isBusy may not be set when the call
  // returns. Waiting for it makes sure that the second press meets the guard.
  await vi.waitFor(() => expect(panel.getState().isBusy).toBe(true));
  await panel.generate();
  expect(generateContent).toHaveBeenCalledOnce();
  fail(new Error("AI 返回了空数组"));
  await generation;
  expect(panel.getState()).toMatchObject({ error: "AI 返回了空数组", isBusy: false });
});

test.each([
  [0, 1],
  [21, 20],
  [7.9, 7],
])("a count of %s becomes %s", async (typed, count) => {
  const { panel } = await openPanel();
  // The count is cut to a whole number and then held between 1 and 20: 7.9 gives 7, 0 is raised to
  // 1 and 21 is lowered to 20.
  panel.setWishes({ count: typed });
  expect(panel.getState().wishes.count).toBe(count);
});

test("the editor stays open with what was typed until it is really stored", async () => {
  const { panel, services } = await openPanel({ updateContentItem: vi.fn(async () => false) });
  const typed = '{"text": "热牛奶"}';
  panel.edit(SOY_MILK);
  // This doesn't parse, so saving stops with editFault before the service is asked.
  panel.setEditText("{热牛奶}");
  await panel.save();
  expect(panel.getState().editFault).toBe("JSON 格式错误");
  expect(services.updateContentItem).not.toHaveBeenCalled();

  panel.setEditText(typed);
  // Now the text parses, but the service answers false. That sets changeFault and leaves the
  // editor open.
  await panel.save();
  // Both this and the filter change must be turned away while the text is unsaved: the first would
  // replace it, the second would take its row off the screen.
  panel.edit(WALK);
  await panel.setFilters({ status: "approved" });
  expect(panel.getState()).toMatchObject({
    ...{ editedId: "a", editText: typed, editFault: "请先保存或取消这一项的修改" },
    ...{ changeFault: expect.stringContaining("没有保存"), filters: { status: "pending" } },
  });

  vi.mocked(services.updateContentItem!).mockResolvedValue(true);
  await panel.save();
  // The parsed object replaces the whole content, so the id missing from the typed text is missing
  // here too.
  expect(services.updateContentItem).toHaveBeenLastCalledWith("a", { text: "热牛奶" });
  expect(panel.getState()).toMatchObject({ editedId: "", changeFault: "" });
});

test("approving an open item stores its text first; when that fails, it isn't approved", async () => {
  // The first attempt to store fails and later ones succeed, so the same approval can be tried
  // twice.
  const updateContentItem = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true);
  const { panel, services } = await openPanel({ updateContentItem });
  panel.edit(SOY_MILK);
  panel.setEditText('{"text": "热牛奶"}');
  await panel.approve(SOY_MILK);
  expect(services.approveContent).not.toHaveBeenCalled();
  await panel.approve(SOY_MILK);
  expect(services.approveContent).toHaveBeenCalledWith("a", "admin");
  expect(panel.getState().editedId).toBe("");
});

test("a refused review or deletion is said, and the row stays", async () => {
  const { panel } = await openPanel({
    approveContent: async () => false,
    // A rejected promise must end like an answer of false: with a message, and with the row no
    // longer busy.
    deleteContentItem: () => Promise.reject(new Error("gone")),
  });
  await panel.approve(SOY_MILK);
  expect(panel.getState().changeFault).toContain("批准没有成功");
  await panel.remove(SOY_MILK);
  expect(panel.getState()).toMatchObject({
    ...{ rows: [SOY_MILK, WALK], busyIds: [], changeFault: expect.stringContaining("删除没有成功") },
  });
});

test("while one row waits for its answer, others can be reviewed, but it can't a second time", async () => {
  const answers: ((isDone: boolean) => void)[] = [];
  const approveContent = vi.fn(() => new Promise<boolean>((answer) => void answers.push(answer)));
  const { panel } = await openPanel({ approveContent });
  // Each call reaches the service, or is turned away, before its first await. The third finds "a"
  // among the busy ids, so the two calls can be checked at once.
  const reviews = [SOY_MILK, WALK, SOY_MILK].map((item) => panel.approve(item));
  expect(approveContent.mock.calls).toEqual([
    ["a", "admin"],
    ["b", "admin"],
  ]);
  // The failure of "a" must outlast the success of "b": a fault is cleared when a change starts,
  // not when one succeeds.
  answers[0]!(false);
  answers[1]!(true);
  await Promise.all(reviews);
  expect(panel.getState()).toMatchObject({
    busyIds: [],
    changeFault: expect.stringContaining("批准没有成功"),
  });
});

test("a stored edit shows at once, also when the list can't be read again", async () => {
  const { panel, services } = await openPanel();
  // Set after opening, so the rows are there and only the reload after saving fails. The new text
  // can then come only from the panel's own update of the row.
  vi.mocked(services.loadGeneratedContent!).mockRejectedValue(new Error("offline"));
  panel.edit(SOY_MILK);
  panel.setEditText('{"text": "热牛奶"}');
  await panel.save();
  expect(panel.getState().rows).toMatchObject([{ content: { text: "热牛奶" } }, WALK]);
});

test("a list that arrives after the filters have changed is dropped; one that can't be read is no empty one", async () => {
  const answers: ((rows: AiGeneratedContentRow[]) => void)[] = [];
  const { panel, services } = await openPanel();
  vi.mocked(services.loadGeneratedContent!).mockImplementation(
    () => new Promise((answer) => void answers.push(answer)),
  );
  // Both requests go out before either is answered, so answers[0] belongs to "reading" and
  // answers[1] to "repetition".
  const listings = [panel.setFilters({ module: "reading" }), panel.setFilters({ module: "repetition" })];
  // Answered in reverse. Opening was listing 1 and these are 2 and 3; when the answer to 2
  // arrives, the latest is 3, so it is dropped.
  answers[1]!([WALK]);
  answers[0]!([SOY_MILK]);
  await Promise.all(listings);
  expect(panel.getState().rows).toEqual([WALK]);

  vi.mocked(services.loadGeneratedContent!).mockRejectedValue(new Error("offline"));
  await panel.loadList();
  // Unlike a change of filters, a plain reload doesn't clear the rows first, so the old list stays
  // beside the fault.
  expect(panel.getState()).toMatchObject({ rows: [WALK], listFault: expect.stringContaining("加载失败") });
});
