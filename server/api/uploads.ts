/*
 * Hands out short-lived upload addresses and takes the files sent to them. The signing endpoint
 * checks the request, makes up an object key and signs it with the content type and the expiry.
 * answerUpload checks that signature against the address it was called with, then stores the body
 * under the key. No list of issued addresses links the two steps, so both need the same secret.
 */
import { randomUUID } from "node:crypto";
import { link, mkdir, rm, writeFile } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { dirname, join } from "node:path";
import { DISK_FULL, flush, hasRoom } from "../disk";
import { errorCode } from "../errors";
import { Refusal, readBody, sendJson } from "../reply";
import { isSigned, sign } from "../signatures";
import type { Endpoint } from "./endpoint";

export const UPLOADS_PATH = "/uploads/";
const VALID_MS = 15 * 60_000;
const RESOURCE_TYPES = ["speech", "metadata", "assessment"];
const EXTENSIONS = new Map([
  ["application/json", "json"],
  ["audio/webm", "webm"],
  ["audio/ogg", "ogg"],
  ["audio/mp4", "mp4"],
  ["audio/aac", "aac"],
  ["audio/mpeg", "mp3"],
  ["audio/wav", "wav"],
  ["audio/x-wav", "wav"],
]);

export const UPLOAD_ENDPOINTS: Record<string, Endpoint> = {
  "/api/uploads/sign": {
    token: "valid",
    async run({ body, callerId, operator, origin, uploadSecret }) {
      const { app, resourceType, scopeType, scopeId, contentType } = body;
      if (
        app !== "aphasia" ||
        scopeType !== "user" ||
        typeof scopeId !== "string" ||
        typeof contentType !== "string" ||
        !RESOURCE_TYPES.includes(resourceType as string)
      ) {
        throw new Refusal(400, "上传请求不完整");
      }
      // Parameters are cut off for the lookup only: "audio/webm;codecs=opus" gives "webm", while
      // the full text is what gets signed.
      const extension = EXTENSIONS.get(contentType.split(";")[0]!.trim().toLowerCase());
      if (!extension) throw new Refusal(400, "不支持的文件类型");
      // A guest's samples go up with the next account that signs in on the device.
      const isOwn = scopeId === callerId || scopeId === "anonymous";
      // The id becomes a folder name, so dots and slashes go. The ownership check still compares
      // the id as it was sent.
      const scope = scopeId.replace(/[^A-Za-z0-9_-]/g, "");
      if (!isOwn && !(await operator.isAdmin(callerId!))) throw new Refusal(403, "不能上传到其他账号");
      // An id such as "../" has nothing left by now and would leave an empty folder name in the
      // key.
      if (scope === "") throw new Refusal(400, "上传请求不完整");

      const objectKey = `aphasia/${resourceType}/user/${scope}/${randomUUID()}.${extension}`;
      const expires = String(Date.now() + VALID_MS);
      const query = new URLSearchParams({
        type: contentType,
        expires,
        signature: sign(uploadSecret, objectKey, contentType, expires),
      });
      const host = origin + UPLOADS_PATH.slice(0, -1);
      return { body: { signedUrl: `${host}/${objectKey}?${query}`, objectKey, host } };
    },
  },
};

/** Takes the one PUT that an address was signed for. What is stored is private: nothing reads it back here. */
export async function answerUpload(
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
  { folder, secret }: { folder: string; secret: string },
) {
  response.setHeader("Access-Control-Allow-Origin", "*");
  if (request.method === "OPTIONS") {
    response.setHeader("Access-Control-Allow-Methods", "PUT");
    response.setHeader("Access-Control-Allow-Headers", "Content-Type");
    response.writeHead(204).end();
    return;
  }
  if (request.method !== "PUT") throw new Refusal(403, "该文件不公开");

  const key = url.pathname.slice(UPLOADS_PATH.length);
  // A missing parameter becomes an empty string. As an expiry that counts as 0, which is long
  // past.
  const [type, expires, signature] = ["type", "expires", "signature"].map(
    (name) => url.searchParams.get(name) ?? "",
  ) as [string, string, string];
  if (!isSigned(signature, secret, key, type, expires) || Number(expires) < Date.now()) {
    throw new Refusal(403, "上传地址无效或已过期");
  }
  // Compared letter for letter, so the client has to send the very type it had signed, parameters
  // included.
  if (request.headers["content-type"] !== type) throw new Refusal(403, "文件类型与签名不符");

  const file = join(folder, key);
  // The draft lies in the target's own folder because a hard link can't cross file systems. Its
  // random name keeps two simultaneous uploads to one address apart: both write, and only the
  // first link succeeds.
  const draft = `${file}.${randomUUID()}`;
  const body = await readBody(request);
  await mkdir(dirname(file), { recursive: true });
  if (!(await hasRoom(folder, body.length))) throw new Refusal(503, DISK_FULL);
  try {
    await writeFile(draft, body, { flush: true });
    // A link fails where a file exists, and shows the whole file at once.
    await link(draft, file);
    await flush(dirname(file));
  } catch (error) {
    if (errorCode(error) === "EEXIST") throw new Refusal(409, "该地址已使用过");
    throw error;
  } finally {
    // The recording is stored by now, also where a virus scanner keeps its draft from going.
    await rm(draft, { force: true }).catch(() => {});
  }
  sendJson(response, 200, {});
}
