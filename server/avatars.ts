import type { IncomingMessage, ServerResponse } from "node:http";
import { sendBytes } from "./reply";

/** Draws the picture of an account that uploaded none. The same seed always gives the same face. */
export async function sendAvatar(request: IncomingMessage, response: ServerResponse, seed: string) {
  const [{ createAvatar }, avataaars] = await Promise.all([
    import("@dicebear/core"),
    import("@dicebear/avataaars"),
  ]);
  const svg = createAvatar(avataaars, { seed: seed.slice(0, 200) || "default" }).toString();
  await sendBytes(request, response, Buffer.from(svg), {
    "Content-Type": "image/svg+xml",
    "Cache-Control": "public, max-age=604800",
    "Content-Security-Policy": "default-src 'none'; style-src 'unsafe-inline'",
  });
}
