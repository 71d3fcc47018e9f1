import type { IncomingMessage, ServerResponse } from "node:http";
import type { Options } from "@dicebear/avataaars";
import { sendBytes } from "./reply";

/**
 * Only the seed is known, not whether a man or a woman, young or old, goes by it. So everybody gets a friendly face with
 * short hair, in colours that adults have and wear.
 */
const PLAIN: Options = {
  mouth: ["smile", "twinkle"],
  eyes: ["default", "happy"],
  eyebrows: ["default", "defaultNatural", "raisedExcitedNatural"],
  top: ["shortCurly", "shortFlat", "shortRound", "theCaesarAndSidePart"],
  hairColor: ["2b2625", "4a3a34", "6f6763", "93969b", "c4c6ca"],
  facialHairProbability: 0,
  accessories: ["prescription02", "round"],
  accessoriesColor: ["3c4f5c"],
  accessoriesProbability: 30,
  skinColor: ["edb98a", "f2c9a1", "ffdbb4"],
  clothing: ["blazerAndSweater", "collarAndSweater", "shirtCrewNeck", "shirtVNeck"],
  clothesColor: ["25557c", "3c4f5c", "4f8fc0", "5d8f78", "7d6a94", "929598", "a8553f", "b98a4a"],
};

/** The same seed always gives the same face. */
export async function drawAvatar(seed: string) {
  const [{ createAvatar }, avataaars] = await Promise.all([
    import("@dicebear/core"),
    import("@dicebear/avataaars"),
  ]);
  return createAvatar(avataaars, { ...PLAIN, seed: seed.slice(0, 200) || "default" });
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
