import { expect, test, vi } from "vitest";
import { createBackendClient, createMemoryStore } from "@/core";
import { createRemoteRecords } from "./remoteRecords";

const readFrom = (answer: (query: URLSearchParams) => Response) =>
  createRemoteRecords(
    createBackendClient("https://backend.example", "public-key", createMemoryStore(), async (url) =>
      answer(new URL(String(url)).searchParams),
    ),
    true,
  ).fetchRemoteSpeechRecords();

test("a backend that cuts long answers still gives every sample, once", async () => {
  const rows = Array.from({ length: 5 }, (_, i) => ({ id: `r${i}`, data_tier: "free" }));
  const records = await readFrom((query) => {
    const from = Number(query.get("offset") ?? 0);
    const page = rows.slice(from, from + 2);
    return Response.json(page, { headers: { "Content-Range": `${from}-${from + page.length - 1}/5` } });
  });
  expect(records.map(({ record_id }) => record_id)).toEqual(["r0", "r1", "r2", "r3", "r4"]);
});

test("a refusal is not an empty dataset", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  const refused = readFrom(() => Response.json({ message: "no right", code: "42501" }, { status: 403 }));
  await expect(refused).rejects.toMatchObject({ code: "42501" });
});
