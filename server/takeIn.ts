import type { IncomingMessage, ServerResponse } from "node:http";
import { MEGABYTE, Refusal, readBody } from "./reply";

/** A ward that speaks at the same moment needs a tenth of it. */
const MOST = 128 * MEGABYTE;

/** How much of each caller is in memory, by requests that aren't answered yet. */
const held = new Map<string, number>();

/** Reads a body, unless others of the same caller fill the memory already. */
export function takeIn(request: IncomingMessage, response: ServerResponse, caller: string, limit: number) {
  const size = Math.min(limit, Number(request.headers["content-length"] ?? limit));
  const all = (held.get(caller) ?? 0) + size;
  if (all > MOST) throw new Refusal(429, "同时发送的内容过多，请稍后再试");
  held.set(caller, all);
  response.once("close", () => {
    const rest = held.get(caller)! - size;
    if (rest > 0) held.set(caller, rest);
    else held.delete(caller);
  });
  return readBody(request, limit);
}
