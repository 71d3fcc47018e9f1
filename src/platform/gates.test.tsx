/*
 * Checks what the two gates do when the parts they load on demand can't be fetched: the one for
 * consent holds the application back, the one for updates lets it through. Both parts are made to
 * fail before each test, and a test changes its conditions before it calls `start`.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { rememberPrivacyConsent } from "./privacy/consentRecord";

/**
 * A function, so that the rejected promise arises only once a part is imported.
 */
const broken = () => Promise.reject(new Error("missing file"));

beforeEach(() => {
  localStorage.clear();
  vi.spyOn(console, "error").mockImplementation(() => {});
  vi.stubEnv("VITE_UPDATE_ORIGIN", "https://download.example");
  vi.stubGlobal("__APHASIA_NATIVE_SHELL__", { getPlatform: () => "android", isNativePlatform: () => true });
  vi.doMock("./privacy/PrivacyConsent", broken);
  vi.doMock("./updates", broken);
});
afterEach(() => {
  cleanup();
  vi.doUnmock("./privacy/PrivacyConsent");
  vi.doUnmock("./updates");
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

async function start() {
  const { PrivacyGate, UpdateGate } = await import("./gates");
  render(
    <PrivacyGate>
      <UpdateGate>应用</UpdateGate>
    </PrivacyGate>,
  );
}

test("a phone that can't look for updates starts all the same", async () => {
  rememberPrivacyConsent();
  await start();
  expect(await screen.findByText("应用")).toBeTruthy();
});

test("where nobody publishes updates, none are looked for", async () => {
  vi.stubEnv("VITE_UPDATE_ORIGIN", "");
  rememberPrivacyConsent();
  await start();
  // `getByText` doesn't wait: the words must be there as soon as `start` is done, with no loading
  // notice first.
  expect(screen.getByText("应用")).toBeTruthy();
});

test("a phone that can't ask for consent doesn't start", async () => {
  await start();
  expect((await screen.findByRole("alert")).textContent).toBe("应用未能打开。请关闭后重新打开。");
  expect(screen.queryByText("应用")).toBeNull();
});
