import type { IncomingMessage, ServerResponse } from "node:http";
import { join } from "node:path";
import { answerApi } from "./api";
import { answerUpload, UPLOADS_PATH } from "./api/uploads";
import { sendAvatar } from "./avatars";
import { callerOf, noteNewAccount } from "./caller";
import { type Database, isForm, LONGEST_FORM } from "./database";
import type { DataFolder } from "./dataFolder";
import { DISK_FULL } from "./disk";
import { errorCode } from "./errors";
import { sendApplication, sendFile } from "./files";
import type { Operator } from "./operator";
import type { Realtime } from "./realtime";
import type { Recogniser } from "./recogniser";
import {
  BODY_LIMIT,
  bearerToken,
  GUEST_LIMIT,
  parseObject,
  Refusal,
  sendBytes,
  sendJson,
  sendOnce,
} from "./reply";
import type { Settings } from "./settings";
import { readAccount } from "./signatures";
import { takeIn } from "./takeIn";
import type { ClipStore } from "./voice/clips";

const BACKEND_PATHS = /^\/(auth|rest|storage)\/v1(\/|$)/;
/**
 * The account interface offers more: codes by e-mail, among others. Accounts have no mailbox here, and the code would
 * stand in the log and could be guessed.
 */
const ACCOUNT_PATHS = /^\/auth\/v1\/(signup|token|user|logout|settings|health)$/;
/** Addresses that take a file without a token. Nobody asks for one, and it would outlive the session. */
const UPLOAD_ADDRESSES = "/storage/v1/object/upload/";
const PUBLIC_ASSETS = "/storage/v1/object/public/app-assets/";

/** In front of a hosted backend there is neither a database nor realtime. */
export type Backend = { database: Database | null; realtime: Realtime | null; operator: Operator };

export type Site = {
  settings: Settings;
  folder: DataFolder;
  clips: ClipStore;
  recogniser: Recogniser;
  backend: Promise<Backend>;
  /** Answers whatever is not the backend's, in place of the built application. */
  fallback?: (request: IncomingMessage, response: ServerResponse) => void;
};

export const createHandler = (site: Site) => async (request: IncomingMessage, response: ServerResponse) => {
  try {
    await answer(request, response, site);
  } catch (error) {
    sendFault(request, response, error);
  }
};

async function answer(request: IncomingMessage, response: ServerResponse, site: Site) {
  const { settings, folder, fallback } = site;
  // Behind several proxies the header lists one for each; the first is the caller's.
  const scheme = /^https\b/.test(String(request.headers["x-forwarded-proto"])) ? "https" : "http";
  const origin = `${scheme}://${request.headers.host ?? "localhost"}`;
  const url = parseUrl(request.url ?? "/", origin);
  const path = url.pathname;

  if (path === "/api" || path.startsWith("/api/")) {
    const { operator } = await site.backend;
    const { servicesOrigin, texts } = settings;
    const { clips, recogniser } = site;
    const { uploadSecret } = folder.secrets;
    const context = { operator, servicesOrigin, texts, uploadSecret, clips, recogniser, origin };
    return answerApi(request, response, path, context);
  }
  if (path.startsWith(UPLOADS_PATH)) {
    const uploads = { folder: join(folder.path, "uploads"), secret: folder.secrets.uploadSecret };
    return answerUpload(request, response, url, uploads);
  }
  if (BACKEND_PATHS.test(path)) {
    const { database } = await site.backend;
    const isOffered = path.startsWith("/auth/")
      ? ACCOUNT_PATHS.test(path)
      : !path.startsWith(UPLOAD_ADDRESSES);
    if (!database || !isOffered) return sendJson(response, 404, { error: "Not found" });
    return answerBackend(request, response, url, database, site);
  }
  if (path.startsWith("/realtime/v1/")) {
    const { realtime } = await site.backend;
    if (await realtime?.answer(request, response, decodePath(path))) return;
    return sendJson(response, 404, { error: "Not found" });
  }
  if (path === "/avatars/avataaars/svg") {
    return sendAvatar(request, response, url.searchParams);
  }
  if (fallback) return fallback(request, response);
  if (request.method !== "GET" && request.method !== "HEAD") throw new Refusal(405, "Method not allowed");
  if (settings.distDir) return sendApplication(request, response, settings.distDir, decodePath(path));
  sendJson(response, 404, { error: "Not found" });
}

async function answerBackend(
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
  database: Database,
  site: Site,
) {
  const isRead = request.method === "GET" || request.method === "HEAD";
  if (isRead && url.pathname.startsWith(PUBLIC_ASSETS)) {
    const name = decodePath(url.pathname.slice(PUBLIC_ASSETS.length));
    if (!(await isUploaded(database, name))) {
      if (await sendFile(request, response, site.settings.assetsDir, name, "public, max-age=86400")) return;
    }
  }
  const headers = new Headers();
  for (const [name, value] of Object.entries(request.headers)) {
    if (typeof value === "string") headers.set(name, value);
  }
  const head = { url: url.href, method: request.method ?? "GET", headers };
  const hasBody = !isRead && request.method !== "OPTIONS" && !database.refuseUnread(head);
  const account = readAccount(request.headers.authorization ?? "", site.folder.secrets.tokenSecret);
  const caller = callerOf(request, account);
  const sent = hasBody
    ? await takeIn(request, response, caller, await limitOf(request, url, site))
    : undefined;
  // The account interface takes any JSON for an object, and fails on it.
  if (sent?.length && url.pathname.startsWith("/auth/")) parseObject(sent);
  const result = await database.fetch(new Request(url, { ...head, body: sent && new Uint8Array(sent) }), {
    caller,
    hasLeft: () => response.destroyed,
  });
  const body = Buffer.from(await result.arrayBuffer());
  // Also of somebody who didn't wait for the answer.
  if (result.ok && url.pathname === "/auth/v1/signup") {
    const { user } = parseObject(body) as { user: { id: string } };
    noteNewAccount(user.id, caller);
  }

  // A disk that is full, or a database that stopped, has been reported already.
  if (result.status >= 500 && result.status !== 503)
    console.error(`[server] ${request.method} ${url.pathname}: ${result.status}`);
  if (response.destroyed) return;

  if (isRead && url.pathname.startsWith("/storage/v1/object/")) {
    const isPublic = url.pathname.startsWith("/storage/v1/object/public/");
    if (result.ok) {
      return sendBytes(request, response, body, {
        "Content-Type": result.headers.get("content-type") ?? "application/octet-stream",
        // A private file is asked for each time, since the right to it may have ended.
        "Cache-Control": (isPublic && result.headers.get("cache-control")) || "no-cache",
        "Access-Control-Allow-Origin": "*",
        // Stored by users, served from the application's own origin: nothing in it may run.
        "Content-Security-Policy": "sandbox; default-src 'none'",
      });
    }
  }
  result.headers.forEach((value, name) => {
    if (name !== "content-length" && name !== "transfer-encoding") response.setHeader(name, value);
  });
  response.statusCode = result.status;
  if (body.length === 0 || request.method === "HEAD") response.end();
  else await sendOnce(response, body);
}

/**
 * Whether the operator has put a picture in the place of ours. Every page asks for a dozen, and the storage interface
 * would take many times as long to find none.
 */
async function isUploaded(database: Database, name: string): Promise<boolean> {
  const find = "select 1 from storage.objects where bucket_id = 'app-assets' and name = $1";
  // Ours are shown while the database is out of order, too. It knows no NUL character.
  const rows = await database.sql(find, [name.replaceAll("\0", "")]).catch(() => []);
  return rows.length > 0;
}

/** Only a large body is worth the question who sends it. */
async function limitOf(request: IncomingMessage, { pathname }: URL, { backend, folder }: Site) {
  if (isForm(pathname)) return LONGEST_FORM;
  const token = bearerToken(request);
  const isSmall = Number(request.headers["content-length"] ?? Number.POSITIVE_INFINITY) <= GUEST_LIMIT;
  if (isSmall || !token) return GUEST_LIMIT;
  if (token === folder.secrets.secretKey) return BODY_LIMIT;
  const { operator } = await backend;
  return (await operator.callerId(token)) ? BODY_LIMIT : GUEST_LIMIT;
}

/**
 * In one spelling, whatever the caller's: %6C is an l to whoever answers, so it must be one to each check on the way
 * there.
 */
function parseUrl(address: string, origin: string): URL {
  // A stray % would leave a spelling to decode: %%36C becomes %6C.
  if (/^[^?]*%(?![0-9a-f]{2})/i.test(address)) throw new Refusal(400, "Bad address");
  const path = address.replace(/%[2-7][0-9a-f]/gi, (code) => {
    const character = decodeURIComponent(code);
    return /[\w.~-]/.test(character) ? character : code;
  });
  try {
    // After two slashes a host name would follow.
    return new URL(path.replace(/^\/{2,}/, "/"), origin);
  } catch {
    throw new Refusal(400, "Bad address");
  }
}

function decodePath(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    throw new Refusal(400, "Bad address");
  }
}

/** The rest of a refused upload, for a while: who is cut off in the middle of sending never hears the answer. */
function letPass(request: IncomingMessage) {
  const patience = setTimeout(() => request.destroy(), 30_000);
  // The connection may bring other requests after this one.
  for (const event of ["end", "close"]) request.once(event, () => clearTimeout(patience));
  request.resume();
}

function sendFault(request: IncomingMessage, response: ServerResponse, error: unknown) {
  if (response.headersSent) {
    response.destroy();
    return;
  }
  const refusal = errorCode(error) === "ENOSPC" ? new Refusal(503, DISK_FULL) : error;
  if (refusal instanceof Refusal) {
    if (refusal.status === 413) letPass(request);
    sendJson(response, refusal.status, { error: refusal.message, message: refusal.message });
    return;
  }
  // The path without its query, and no body: those may hold tokens and codes.
  const path = request.url?.split("?")[0];
  console.error(`[server] ${request.method} ${path}: ${error instanceof Error ? error.message : "failed"}`);
  sendJson(response, 500, { error: "服务器出错，请稍后重试", message: "服务器出错，请稍后重试" });
}
