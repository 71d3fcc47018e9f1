import { createHmac, timingSafeEqual } from "node:crypto";

/** Proves later on that these texts went out from here. */
export const sign = (secret: string, ...texts: string[]): string =>
  createHmac("sha256", secret).update(JSON.stringify(texts)).digest("hex");

export function isSigned(signature: string, secret: string, ...texts: string[]): boolean {
  const expected = Buffer.from(sign(secret, ...texts));
  const given = Buffer.from(signature);
  return given.length === expected.length && timingSafeEqual(given, expected);
}

/** What a token says of its bearer. Only its signature tells whether that is true. */
export const readClaims = (token: string) =>
  JSON.parse(Buffer.from(token.split(".")[1] ?? "", "base64url").toString());

/** The account whose token this header brings; null for a forged or expired one, and for a key. */
export function readAccount(authorization: string, secret: string): string | null {
  const [, content = "", signature = ""] = /^Bearer\s+([\w-]+\.[\w-]+)\.([\w-]+)$/.exec(authorization) ?? [];
  const expected = Buffer.from(createHmac("sha256", secret).update(content).digest("base64url"));
  const given = Buffer.from(signature);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return null;
  const { sub, exp } = readClaims(content);
  return exp * 1000 > Date.now() ? sub : null;
}
