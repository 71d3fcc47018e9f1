/*
 * Checks how rows are read from the backend in pages, using a real client whose network function
 * is replaced by one that answers from the query string. The answers carry the total in their
 * `Content-Range` header, and the reader goes on until it holds that many rows.
 */
import { expect, test, vi } from "vitest";
import { createBackendClient, createMemoryStore } from "@/core";
import { createAssessmentResults } from "./assessmentResults";
import { createRemoteRecords } from "./remoteRecords";

type Answer = (query: URLSearchParams) => Response;

const clientOf = (answer: Answer) =>
  createBackendClient("https://backend.example", "public-key", createMemoryStore(), async (url) =>
    answer(new URL(String(url)).searchParams),
  );
const readFrom = (answer: Answer) => createRemoteRecords(clientOf(answer), true).fetchRemoteSpeechRecords();

test("a backend that cuts long answers still gives every sample, once", async () => {
  const rows = Array.from({ length: 5 }, (_, i) => ({ id: `r${i}`, data_tier: "free" }));
  const records = await readFrom((query) => {
    const from = Number(query.get("offset") ?? 0);
    // Gives two rows a page, however many were asked for. The next request must therefore start at
    // the number of rows received, here 0, 2 and 4, and not at a multiple of the page size.
    const page = rows.slice(from, from + 2);
    return Response.json(page, { headers: { "Content-Range": `${from}-${from + page.length - 1}/5` } });
  });
  expect(records.map(({ record_id }) => record_id)).toEqual(["r0", "r1", "r2", "r3", "r4"]);
});

test("hundreds of reports come in pieces that hold nobody up, the newest first", async () => {
  const rows = Array.from({ length: 250 }, (_, i) => ({ assessment_id: `a${i}`, assessment_data: {} }));
  const client = clientOf((query) => {
    const [from, size] = ["offset", "limit"].map((name) => Number(query.get(name) ?? 0)) as [number, number];
    expect(size).toBeLessThanOrEqual(100);
    const headers = { "Content-Range": `${from}-${from + size - 1}/250` };
    return Response.json(rows.slice(from, from + size), { headers });
  });
  // The first argument would open the device's database; with a backend configured, it must not be
  // called.
  const { getAssessmentResults } = createAssessmentResults(
    () => expect.fail("asked the device"),
    client,
    true,
  );
  const ids = (await getAssessmentResults()).map(({ assessmentId }) => assessmentId);
  // The answers run from a0 to a249 whatever order was asked for, so the result has to start with
  // a249.
  expect(ids).toEqual(rows.map(({ assessment_id }) => assessment_id).reverse());
});

test("a refusal is not an empty dataset", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  const refused = readFrom(() => Response.json({ message: "no right", code: "42501" }, { status: 403 }));
  await expect(refused).rejects.toMatchObject({ code: "42501" });
});
