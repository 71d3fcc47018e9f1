/*
 * Checks that a device can go on practising when its stored session no longer holds. Devices talk
 * to one shared test server, and a test damages the session either by spoiling the stored token or
 * by letting an administrator set a new password. Prompts must still get their sound, and a saved
 * training must reach the backend, at once or after the next sign-in.
 */
import { expect, test, vi } from "vitest";
import { getApiAuthHeaders } from "@/core";
import { type Device, newcomer, openDevice } from "./device";
import { provideServer } from "./provideServer";

/**
 * Empty until beforeAll has run, so its fields can be read inside tests only.
 */
const server = provideServer();

const naming = {
  module: "命名训练",
  totalScore: 80,
  accuracy: 80,
  fluency: 70,
  completeness: 90,
  items: [],
};

const SESSION_KEY = "aphasia-auth-token";

/** What a practice asks for before each item: the prompt's sound. */
async function speakPrompt({ client, fetchFromApi }: Device): Promise<number> {
  const headers = await getApiAuthHeaders(
    { "Content-Type": "application/json" },
    { isBackendConfigured: true, auth: client.auth },
  );
  const body = JSON.stringify({ text: "杯子", languageHint: "zh" });
  return (await fetchFromApi("/api/ai/tts", { method: "POST", headers, body })).status;
}

test("a token that the backend refuses, though this device's clock finds it fresh, is renewed once", async () => {
  const phone = openDevice(server);
  const { user } = await phone.registerUser(newcomer("mei"));
  const readSession = () => JSON.parse(phone.store.getItem(SESSION_KEY)!);
  // Adds an "x" to the access token and leaves the other fields of the session alone, so its
  // stored expiry still looks good.
  const spoil = () => {
    const session = readSession();
    phone.store.setItem(
      SESSION_KEY,
      JSON.stringify({ ...session, access_token: `${session.access_token}x` }),
    );
  };
  const refresh = vi.spyOn(phone.client.auth, "refreshSession");

  spoil();
  expect(await Promise.all([speakPrompt(phone), speakPrompt(phone)])).toEqual([200, 200]);
  spoil();
  await phone.saveRecord(naming);
  expect(await phone.getPatientHistory(user!.id)).toHaveLength(1);
  // One renewal shared by the two simultaneous prompts and one for the saved training make 2; a
  // renewal for each prompt would make 3.
  expect(refresh).toHaveBeenCalledTimes(2);
  expect(readSession().access_token).not.toMatch(/x$/);
});

test("after a password reset prompts still speak, and what is practised waits for the next sign-in", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  const { user } = await phone.registerUser(mei);
  await phone.submitPasswordResetRequest(mei.username, mei.idNumber);
  const administrator = openDevice(server);
  await administrator.loginUser(server.accounts.admin.username, server.accounts.admin.password);
  const [request] = await administrator.getPasswordResetRequests();
  await administrator.adminResetUserPassword(user!.id, mei.username, "brand-new-1", request!.id);

  expect(await speakPrompt(phone)).toBe(200);
  // The first prompt dropped the dead session, so the next one starts without any and must still
  // be answered.
  expect(phone.store.getItem(SESSION_KEY)).toBeNull();
  expect(await speakPrompt(phone)).toBe(200);
  await phone.saveRecord(naming);
  // The user stays known without a session, so the training saved just before still has an owner
  // when it is sent after the sign-in.
  expect(phone.getCurrentUser()).toMatchObject({ id: user!.id });

  await phone.loginUser(mei.username, "brand-new-1");
  await phone.sendUnsentTrainings();
  expect(await phone.getPatientHistory(user!.id)).toHaveLength(1);
});
