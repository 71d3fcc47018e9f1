import type { IncomingMessage, ServerResponse } from "node:http";
import type { Options } from "@dicebear/avataaars";
import { sendBytes } from "./reply";

/** Nobody is greeted by a face of themselves that weeps, screams or frowns, nor by a skull on its shirt. */
const FRIENDLY: Options = {
  mouth: ["default", "smile", "twinkle"],
  eyes: ["default", "happy", "wink"],
  eyebrows: ["default", "defaultNatural", "raisedExcited", "raisedExcitedNatural"],
  accessories: ["kurt", "prescription01", "prescription02", "round", "sunglasses", "wayfarers"],
  clothingGraphic: ["bear", "cumbia", "deer", "diamond", "hola", "pizza"],
};

/** The same seed always gives the same face. */
export async function drawAvatar(seed: string) {
  const [{ createAvatar }, avataaars] = await Promise.all([
    import("@dicebear/core"),
    import("@dicebear/avataaars"),
  ]);
  return createAvatar(avataaars, { ...FRIENDLY, seed: seed.slice(0, 200) || "default" });
}

/** The picture of an account that uploaded none. */
export async function sendAvatar(request: IncomingMessage, response: ServerResponse, seed: string) {
  const svg = (await drawAvatar(seed)).toString();
  await sendBytes(request, response, Buffer.from(svg), {
    "Content-Type": "image/svg+xml",
    "Cache-Control": "public, max-age=604800",
    "Content-Security-Policy": "default-src 'none'; style-src 'unsafe-inline'",
  });
}
