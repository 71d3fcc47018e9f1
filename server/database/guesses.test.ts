/*
 * Runs the limiter on a clock moved by hand and with a sign-in that counts how often a password is
 * compared. Each test starts with a fresh limiter and hands the cookie of one `attempt` to the
 * next where a device should be known again.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { limitGuesses } from "./guesses";

let password: string;
let compared: number;
let signIn: ReturnType<typeof limitGuesses>;
beforeEach(() => {
  // Only `Date` is faked: `attempt` waits for a real `setImmediate`, which would hang on a stopped
  // clock.
  vi.useFakeTimers({ toFake: ["Date"] });
  password = "茶壶 at 4";
  compared = 0;
  signIn = limitGuesses("only-for-this-test", async (email) =>
    email === "guide01@accounts.example" ? `stored ${password}` : undefined,
  );
});
afterEach(() => void vi.useRealTimers());

/** One try; tells the status, and the cookie that the device has from now on. */
async function attempt(guess: string, { cookie = "", username = "guide01" } = {}) {
  const body = JSON.stringify({ email: `${username}@accounts.example`, password: guess });
  const request = new Request("http://localhost", { method: "POST", headers: { cookie }, body });
  const response = await signIn(request, async () => {
    compared += 1;
    // Lets the other guesses run in between, so that the test would notice if they were not taken
    // in turn.
    await new Promise(setImmediate);
    return new Response("{}", { status: guess === password ? 200 : 400 });
  });
  const [given] = response.headers.getSetCookie();
  return { status: response.status, cookie: given?.split(";")[0] ?? cookie, given };
}

const guessAll = (count: number, by?: Parameters<typeof attempt>[1]) =>
  Promise.all(Array.from({ length: count }, (_, index) => attempt(`guess ${index}`, by)));

test("of many guesses at once ten are compared, however the name is written, until an hour has passed", async () => {
  await Promise.all([guessAll(15), guessAll(15, { username: "GUIDE01" })]);
  // Both spellings share one count: of 30 guesses ten get a 400, and the other 20 are refused
  // uncompared.
  expect(compared).toBe(10);
  expect((await attempt(password)).status).toBe(429);
  expect((await attempt("other", { username: "guide02" })).status).toBe(400);
  // A try counts while it is later than now minus an hour, so at exactly one hour all ten drop
  // out.
  vi.advanceTimersByTime(3_600_000);
  expect((await attempt(password)).status).toBe(200);
});

test("a device that has signed in before keeps ten tries of its own", async () => {
  const own = await attempt(password);
  expect(own.given).toMatch(/HttpOnly/);
  await guessAll(10);
  // With its last character changed the signature no longer fits, and the try falls under the
  // count without a device, which is full.
  const forged = { cookie: own.cookie.replace(/.$/, (last) => (last === "0" ? "1" : "0")) };
  expect((await attempt(password, forged)).status).toBe(429);
  // A success brings no new tries.
  await guessAll(9, own);
  expect((await attempt(password, own)).cookie).toBe(own.cookie);
  expect((await attempt("the tenth", own)).status).toBe(400);
  expect((await attempt(password, own)).status).toBe(429);
});

test("a new password clears the count", async () => {
  await guessAll(10);
  password = "a new one";
  expect((await attempt(password)).status).toBe(200);
});
