import { expect, test } from "vitest";
import { createContentModel } from "./contentModel";

const ask = (answer: () => Response) =>
  createContentModel({ fetch: async () => answer(), getHeaders: async (headers) => headers })([
    { role: "user", content: "请编写5项复述练习" },
  ]);

test.each([
  { name: "a text", body: { choices: [{ message: { content: "[]" } }] }, text: "[]" },
  { name: "no choice", body: { choices: [] }, text: "" },
  { name: "nothing known", body: {}, text: "" },
])("a reply with $name", async ({ body, text }) => {
  expect(await ask(() => Response.json(body))).toBe(text);
});

test("a refusal is passed on with the service's own words", async () => {
  await expect(ask(() => new Response("额度已用完", { status: 429 }))).rejects.toThrow(
    "Qwen API 错误 429: 额度已用完",
  );
});
