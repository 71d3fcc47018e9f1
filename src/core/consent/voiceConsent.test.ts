/*
 * Runs voice consent against an in-memory store and a switchable set of services, then checks the
 * rows that a sign-up sends. The first group covers when the question is asked and what is kept on
 * the device. The second follows an agreement from the pending queue to the backend, including the
 * cases in which it has to wait. setUp gives each test its own store and a world object, whose
 * fields the tests change to steer the services and read to see what happened.
 */
import { describe, expect, test } from "vitest";
import type { DeviceStore } from "../config";
import { recordLegalConsents } from "./legalAudit";
import { PUBLIC_LEGAL_VERSION } from "./legalVersions";
import { createVoiceConsent } from "./voiceConsent";
import {
  readVoiceConsentPendingMap,
  VOICE_CONSENT_KEY,
  VOICE_CONSENT_PENDING_KEY,
} from "./voiceConsentStore";

const ADA = "7d3c1f0e-0000-4000-8000-000000000001";

/**
 * The session belongs to the current user unless a test changes it. The services read world when
 * they are called, so a change takes effect even after the consent object is built.
 */
function setUp({ user = ADA as string | null, backend = true } = {}) {
  const entries = new Map<string, string>();
  // The cast covers key and length, which are left out.
  const store = {
    getItem: (key: string) => entries.get(key) ?? null,
    setItem: (key: string, value: string) => void entries.set(key, value),
    removeItem: (key: string) => void entries.delete(key),
  } as DeviceStore;
  const world = { user, session: user, says: true, accepts: true, asked: 0, recorded: [] as unknown[] };
  const consent = createVoiceConsent({
    store: () => store,
    currentUser: () => (world.user ? { id: world.user } : null),
    confirm: () => {
      world.asked++;
      return world.says;
    },
    isBackendConfigured: backend,
    sessionUserId: async () => world.session,
    record: async (consents) => {
      // A refused write leaves no trace in recorded, as a backend that stored nothing would.
      if (world.accepts) world.recorded.push(consents);
      return world.accepts;
    },
  });
  return { consent, entries, store, world };
}

/**
 * Keeps the property order in which the code writes its record, so stored text can be compared as
 * a string. The loose userId type allows damaged records such as 7.
 */
const record = (userId: unknown, version = PUBLIC_LEGAL_VERSION) => JSON.stringify({ version, userId });

describe("asking for voice consent", () => {
  test.each([
    { name: "first use", stored: undefined, user: ADA, asks: true },
    { name: "the same account agreed before", stored: record(ADA), user: ADA, asks: false },
    { name: "another account agreed before", stored: record("somebody"), user: ADA, asks: true },
    { name: "a guest agreed before as a guest", stored: record(null), user: null, asks: false },
    { name: "a guest agreed before signing in", stored: record(null), user: ADA, asks: true },
    { name: "the legal texts changed since", stored: record(ADA, "2020-01-01-v1"), user: ADA, asks: true },
    { name: "a damaged record", stored: record(7), user: ADA, asks: true },
    { name: "an unreadable record", stored: "{", user: null, asks: true },
  ])("$name: asks = $asks", ({ stored, user, asks }) => {
    const { consent, entries, world } = setUp({ user });
    if (stored) entries.set(VOICE_CONSENT_KEY, stored);
    // The person agrees in all these cases, so the result is true with or without a question; the
    // count below tells the two apart.
    expect(consent.ensureVoiceRecordingConsent()).toBe(true);
    expect(world.asked).toBe(asks ? 1 : 0);
    // Holds in both outcomes: a fresh agreement replaces what was stored, and a record that needed
    // no question already had this form.
    expect(entries.get(VOICE_CONSENT_KEY)).toBe(record(user));
  });

  test("a refusal stores nothing and is asked again", () => {
    const { consent, entries, world } = setUp();
    world.says = false;
    expect(consent.ensureVoiceRecordingConsent()).toBe(false);
    expect(consent.ensureVoiceRecordingConsent()).toBe(false);
    expect(world.asked).toBe(2);
    // Neither the consent record nor a queue entry may remain after a refusal.
    expect(entries.size).toBe(0);
  });

  test("a full store does not keep somebody who agreed from recording", () => {
    const { consent, store } = setUp();
    // Replaces the method on the very object that the consent code receives, so its next write
    // fails like one to a full store.
    store.setItem = () => {
      throw new Error("QuotaExceededError");
    };
    expect(consent.ensureVoiceRecordingConsent()).toBe(true);
  });
});

describe("recording the agreement in the backend", () => {
  test("an agreement that could not be written waits for the next attempt", async () => {
    const { consent, entries, store, world } = setUp();
    // An agreement to an older version is queued beforehand; the map read below is expected to
    // hold the current one alone.
    entries.set(VOICE_CONSENT_PENDING_KEY, JSON.stringify({ old: "2020-01-01-v1" }));
    // Set before the question, because agreeing starts an attempt by itself, and that one must be
    // refused too.
    world.accepts = false;
    consent.ensureVoiceRecordingConsent();
    expect(await consent.syncVoiceConsentAudit()).toBe(false);
    expect(readVoiceConsentPendingMap(store)).toEqual({ [ADA]: PUBLIC_LEGAL_VERSION });

    world.accepts = true;
    expect(await consent.syncVoiceConsentAudit()).toBe(true);
    // The full list is compared, so a second row for the same agreement would fail.
    expect(world.recorded).toEqual([
      {
        userId: ADA,
        sourceApp: "aphasia",
        documentKeys: ["voice-consent"],
        acceptanceMethod: "voice-feature-confirm",
      },
    ]);
    // Once the last entry is written the key itself goes, rather than an empty map staying behind.
    expect(entries.has(VOICE_CONSENT_PENDING_KEY)).toBe(false);
  });

  // True means that nothing is left to write, which holds for a guest. The other three have a
  // queued agreement that cannot be sent yet, hence false.
  test.each([
    { name: "a guest has nothing to write", user: null, session: null, backend: true, result: true },
    { name: "no session", user: ADA, session: null, backend: true, result: false },
    { name: "a session of another account", user: ADA, session: "other", backend: true, result: false },
    { name: "no backend", user: ADA, session: ADA, backend: false, result: false },
  ])("$name", async ({ user, session, backend, result }) => {
    const { consent, world } = setUp({ user, backend });
    // Must come before the question, whose own attempt in the background reads the session as
    // well.
    world.session = session;
    consent.ensureVoiceRecordingConsent();
    expect(await consent.syncVoiceConsentAudit()).toBe(result);
    expect(world.recorded).toEqual([]);
  });

  test("a sign-up writes one row for each document, all of one moment", async () => {
    const sent: { table: string; rows: Record<string, unknown>[]; options: unknown }[] = [];
    const client = {
      from: (table: string) => ({
        upsert: async (rows: Record<string, unknown>[], options: unknown) => {
          // Keeps the whole call, so that the number of requests and the conflict columns can be
          // checked besides the rows.
          sent.push({ table, rows, options });
          return { error: null };
        },
      }),
    };
    const isRecorded = await recordLegalConsents(
      {
        userId: ADA,
        sourceApp: "aphasia",
        documentKeys: ["terms", "privacy", "sensitive-info"],
        acceptanceMethod: "aphasia_registration_checkbox",
      },
      { isConfigured: true, client: client as never },
    );
    expect(isRecorded).toBe(true);
    // Three documents travel in one request, so they are not written one after another.
    expect(sent).toHaveLength(1);
    expect(sent[0]).toMatchObject({
      table: "user_legal_consents",
      options: { onConflict: "user_id,source_app,document_key,document_version" },
    });
    expect(sent[0]!.rows.map((row) => row.document_key)).toEqual(["terms", "privacy", "sensitive-info"]);
    expect(new Set(sent[0]!.rows.map((row) => row.accepted_at)).size).toBe(1);
  });
});
