import { afterEach, expect, test, vi } from "vitest";
import { createPasswordVerifier, matchesPassword } from "./passwords";

const { crypto } = globalThis;
afterEach(() => void vi.unstubAllGlobals());

/** A page that another device opened over plain http can make random numbers, and nothing else. */
function openPlainHttp() {
  // Without subtle, hashPassword takes the slower way. The bind is needed because getRandomValues
  // throws when called on another object.
  vi.stubGlobal("crypto", { getRandomValues: crypto.getRandomValues.bind(crypto) });
}

test("a password set over plain http opens the account over https, and the other way round", async () => {
  const overHttps = await createPasswordVerifier("茶壶 at 4");
  openPlainHttp();
  expect(await matchesPassword("茶壶 at 4", overHttps)).toBe(true);
  expect(await matchesPassword("茶壶 at 5", overHttps)).toBe(false);
  const overHttp = await createPasswordVerifier("茶壶 at 4");
  // Brings subtle back, so the browser now checks what the other way made.
  vi.unstubAllGlobals();
  expect(await matchesPassword("茶壶 at 4", overHttp)).toBe(true);
});
