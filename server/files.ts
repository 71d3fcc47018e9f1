import { readFile } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, normalize, sep } from "node:path";
import { errorCode } from "./errors";
import { sendBytes } from "./reply";

const TYPES: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".webmanifest": "application/manifest+json",
  ".txt": "text/plain; charset=utf-8",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".jpg": "image/jpeg",
  ".jpeg": "image/jpeg",
  ".webp": "image/webp",
  ".ico": "image/x-icon",
  ".woff2": "font/woff2",
  ".wasm": "application/wasm",
  ".mp3": "audio/mpeg",
  ".wav": "audio/wav",
  ".ogg": "audio/ogg",
  ".m4a": "audio/mp4",
};

/** Answers with a file of the folder; false when there is none, or when the path leads out of it. */
export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  folder: string,
  path: string,
  cacheControl: string,
): Promise<boolean> {
  const file = join(folder, normalize(`/${path}`));
  if (!file.startsWith(folder + sep) || path.includes("\0")) return false;
  let bytes: Buffer;
  try {
    bytes = await readFile(file);
  } catch (error) {
    if (["ENOENT", "EISDIR", "ENOTDIR", "ENAMETOOLONG"].includes(errorCode(error) ?? "")) return false;
    throw error;
  }
  const type = TYPES[extname(file).toLowerCase()] ?? "application/octet-stream";
  await sendBytes(request, response, bytes, { "Content-Type": type, "Cache-Control": cacheControl });
  return true;
}

/** The built application. Every address without a file of its own is a view of the one page. */
export async function sendApplication(
  request: IncomingMessage,
  response: ServerResponse,
  distDir: string,
  path: string,
) {
  // Names below assets/ carry a hash of their content, so they may be kept for good.
  const cacheControl = path.startsWith("/assets/") ? "public, max-age=31536000, immutable" : "no-cache";
  if (path !== "/" && (await sendFile(request, response, distDir, path, cacheControl))) return;
  const isView = !path.startsWith("/assets/") && (extname(path) === "" || extname(path) === ".html");
  if (isView && (await sendFile(request, response, distDir, "index.html", "no-cache"))) return;
  response.writeHead(404, { "Content-Type": "text/plain; charset=utf-8" }).end("Not found");
}
