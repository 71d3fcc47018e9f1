/*
 * Drives `takeIn` with made-up requests, and ends them by emitting `close` by hand, since that
 * event gives a caller's share back.
 */
import { EventEmitter } from "node:events";
import type { IncomingMessage, ServerResponse } from "node:http";
import { expect, test } from "vitest";
import { MEGABYTE } from "./reply";
import { takeIn } from "./takeIn";

const send = (caller: string, size: number | undefined) => {
  const headers = size === undefined ? {} : { "content-length": String(size) };
  const request = { headers, iterator: async function* () {} } as unknown as IncomingMessage;
  const response = new EventEmitter() as unknown as ServerResponse;
  const read = () => takeIn(request, response, caller, 16 * MEGABYTE);
  return { read, answer: () => response.emit("close") };
};

test("one caller's recordings don't fill the memory, announced or not, and nobody else's are refused", async () => {
  // Those without a length count with the full limit, so eight times 16 MB make exactly the 128 MB
  // allowed, and a single byte more is refused.
  const first = Array.from({ length: 8 }, (_, place) => send("a", place % 2 ? undefined : 16 * MEGABYTE));
  for (const { read } of first) await read();
  expect(send("a", 1).read).toThrow("同时发送的内容过多");
  await send("b", 16 * MEGABYTE).read();
  first[0]!.answer();
  await send("a", 16 * MEGABYTE).read();
});
