import { createHash } from "node:crypto";
import type { IncomingMessage, ServerResponse } from "node:http";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import { LRU } from "./lru";

/** A request the caller can mend; the text is shown as it is. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

export const MEGABYTE = 1024 * 1024;
export const BODY_LIMIT = 50 * MEGABYTE;
/** Of a caller whom nobody knows. */
export const GUEST_LIMIT = MEGABYTE;
/** Minutes of uncompressed sound, whoever sends them. */
export const RECORDING_LIMIT = 16 * MEGABYTE;

export const bearerToken = (request: IncomingMessage): string | undefined =>
  /^Bearer\s+(\S+)$/i.exec(request.headers.authorization ?? "")?.[1];

export async function readBody(request: IncomingMessage, limit = BODY_LIMIT): Promise<Buffer> {
  const tooLarge = () => new Refusal(413, `内容过大，最多 ${Math.floor(limit / MEGABYTE)} MB`);
  const announced = Number(request.headers["content-length"] ?? 0);
  if (announced > limit) throw tooLarge();
  // In one piece from the start: to join many megabytes in the end would hold everybody else up.
  let body = Buffer.allocUnsafe(announced);
  let size = 0;
  // A request that is given up must stay open for its answer.
  for await (const chunk of request.iterator({ destroyOnReturn: false }) as AsyncIterable<Buffer>) {
    const needed = size + chunk.length;
    if (needed > limit) throw tooLarge();
    if (needed > body.length) body = Buffer.concat([body], Math.max(needed, 2 * body.length));
    chunk.copy(body, size);
    size = needed;
  }
  return body.subarray(0, size);
}

export function parseObject(body: Buffer): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(body.toString("utf8"));
    if (typeof value === "object" && value !== null && !Array.isArray(value))
      return value as Record<string, unknown>;
  } catch {}
  throw new Refusal(400, "请求格式不正确，需要 JSON 对象");
}

const accepts = ({ headers }: IncomingMessage, encoding: string) =>
  String(headers["accept-encoding"])
    .split(",")
    .some((offer) => offer.split(";")[0]!.trim() === encoding && !/;\s*q=0(\.0*)?\s*$/.test(offer));

/** An answer for one caller at one moment: compressed fast when that helps, and kept nowhere. */
export async function sendOnce(response: ServerResponse, bytes: Buffer) {
  response.setHeader("Cache-Control", "no-store");
  let body = bytes;
  if (bytes.length > 1024 && accepts(response.req, "gzip")) {
    response.setHeader("Content-Encoding", "gzip");
    body = await promisify(gzip)(bytes, { level: constants.Z_BEST_SPEED });
  }
  response.setHeader("Content-Length", body.length);
  response.end(body);
}

export function sendJson(response: ServerResponse, status: number, body: unknown) {
  response.statusCode = status;
  response.setHeader("Content-Type", "application/json; charset=utf-8");
  return sendOnce(response, Buffer.from(JSON.stringify(body)));
}

/** Done once for each file, so it may take its time: a learner on a poor line waits for every kilobyte. */
const encoders = {
  br: (bytes: Buffer) =>
    promisify(brotliCompress)(bytes, {
      params: { [constants.BROTLI_PARAM_QUALITY]: 10, [constants.BROTLI_PARAM_SIZE_HINT]: bytes.length },
    }),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
};
const compressed = new LRU<Buffer>(300);
const COMPRESSIBLE = /^(text\/|application\/(json|javascript|manifest)|image\/svg)/;

/** Sends a file: compressed when that helps, "not modified" when the browser has it, and in parts for players. */
export async function sendBytes(
  request: IncomingMessage,
  response: ServerResponse,
  bytes: Buffer,
  headers: Record<string, string>,
) {
  const etag = `"${createHash("sha1").update(bytes).digest("base64url")}"`;
  response.setHeader("ETag", etag);
  response.setHeader("X-Content-Type-Options", "nosniff");
  for (const [name, value] of Object.entries(headers)) response.setHeader(name, value);
  if (request.headers["if-none-match"]?.includes(etag)) {
    response.writeHead(304).end();
    return;
  }

  let body = bytes;
  if (COMPRESSIBLE.test(headers["Content-Type"] ?? "") && bytes.length > 1000) {
    response.setHeader("Vary", "Accept-Encoding");
    const encoding = (["br", "gzip"] as const).find((name) => accepts(request, name));
    if (encoding) {
      body = await compressed.getOr(encoding + etag, () => encoders[encoding](bytes));
      response.setHeader("Content-Encoding", encoding);
    }
  } else {
    // Safari plays no sound from a server that cannot send a part of it.
    response.setHeader("Accept-Ranges", "bytes");
    const range = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? "");
    if (range && (range[1] || range[2])) {
      const start = range[1] ? Number(range[1]) : Math.max(0, bytes.length - Number(range[2]));
      const end = range[1] && range[2] ? Math.min(Number(range[2]), bytes.length - 1) : bytes.length - 1;
      if (start > end) {
        response.writeHead(416, { "Content-Range": `bytes */${bytes.length}` }).end();
        return;
      }
      response.statusCode = 206;
      response.setHeader("Content-Range", `bytes ${start}-${end}/${bytes.length}`);
      body = bytes.subarray(start, end + 1);
    }
  }
  response.setHeader("Content-Length", body.length);
  response.end(request.method === "HEAD" ? undefined : body);
}
