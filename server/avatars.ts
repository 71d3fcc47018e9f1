import type { IncomingMessage, ServerResponse } from "node:http";
import type { Options } from "@dicebear/avataaars";
import { sendBytes } from "./reply";

/** A friendly face, in colours that adults of any age have and wear. */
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

const WOMAN: Options = {
  ...PLAIN,
  top: ["bob", "bun", "curly", "longButNotTooLong", "straightAndStrand"],
};

/** The same seed always gives the same face. Short hair suits everybody of whom nothing else is known. */
export async function drawAvatar(seed: string, gender?: string | null) {
  const [{ createAvatar }, avataaars] = await Promise.all([
    import("@dicebear/core"),
    import("@dicebear/avataaars"),
  ]);
  const looks = gender === "female" ? WOMAN : PLAIN;
  return createAvatar(avataaars, { ...looks, seed: seed.slice(0, 200) || "default" });
}

/** The picture of an account that uploaded none. */
export async function sendAvatar(request: IncomingMessage, response: ServerResponse, asked: URLSearchParams) {
  const svg = (await drawAvatar(asked.get("seed") ?? "", asked.get("gender"))).toString();
  await sendBytes(request, response, Buffer.from(svg), {
    "Content-Type": "image/svg+xml",
    "Cache-Control": "public, max-age=604800",
    "Content-Security-Policy": "default-src 'none'; style-src 'unsafe-inline'",
  });
}
