/*
 * Runs the port against a real client whose network is replaced by a function, so that retries,
 * deadlines, paging and error wording are checked together. Each answer is chosen by the request's
 * method and the last part of its path, and each request is recorded with its body and the time it
 * was made. The clock is faked, so a promise that waits on a timer settles only when the test
 * advances the time. The remaining tests cover the shared port, the presence summary, the storage
 * path and the switches.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { createBackendClient, createMemoryStore } from "@/core";
import type { CloudRoomEvent, CloudRoomEventType } from "@/engine";
import type { CloudAudioUploadRequest, CloudTrainingRoomPort } from "../types";
import { buildCloudAudioPath, normalizeCloudAudioMimeType } from "./audioPath";
import { createBackendCloudRoomPort } from "./backendPort";
import {
  configureCloudTrainingRoomPort,
  ensureCloudTrainingRoomPort,
  getCloudTrainingRoomPort,
  isPassingFailure,
} from "./index";
import { summarizeCloudPresence } from "./presence";
import { isCloudBroadcastEnabled, isCloudServerSnapshotEnabled } from "./switches";

beforeEach(() => {
  // A fixed clock makes the recorded request times exact, down to the pauses between attempts.
  vi.useFakeTimers({ now: new Date("2027-03-01T09:00:00.000Z") });
  vi.stubEnv("CLOUD_ROOM_BROADCAST_ENABLED", "false");
  // Keeps expected warnings, such as one about a live channel that can't be joined, out of the
  // test output.
  vi.spyOn(console, "warn").mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

/**
 * A Response is handed back whatever its status; an Error is thrown, as fetch does when the
 * connection fails.
 */
type Answer = Response | Error;
const json = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });
const refusal = (code: string, status: number) => json({ code, message: "refused" }, status);

/** A port over a backend that answers each request by its method and table. */
function openPort(answer: (request: string, url: URL) => Answer, delayMs = 0) {
  const requests: { request: string; body: unknown; at: number }[] = [];
  const startedAt = Date.now();
  const client = createBackendClient(
    "https://backend.example",
    "key",
    createMemoryStore(),
    async (input, init) => {
      const url = new URL(String(input));
      // Gives texts such as "POST cloud_room_events", which the tests compare and filter by.
      const request = `${init?.method} ${url.pathname.split("/").at(-1)}`;
      // Recorded before the answer is chosen, so an answering function finds its own request at
      // the end of the list.
      requests.push({
        request,
        body: init?.body && JSON.parse(String(init.body)),
        at: Date.now() - startedAt,
      });
      // Chosen before the delay: the backend has already acted on a request whose answer the
      // client no longer waits for.
      const result = answer(request, url);
      if (delayMs > 0) {
        await new Promise((done, fail) => {
          setTimeout(done, delayMs);
          // The fake has to honour the signal itself, as fetch would, or a request that was given
          // up would stay pending until the delay is over.
          init?.signal?.addEventListener("abort", () => fail(init.signal?.reason));
        });
      }
      if (result instanceof Error) throw result;
      return result;
    },
  );
  const port = createBackendCloudRoomPort(client, { backendUrl: "https://backend.example" });
  return { port, requests };
}

const event = (type: CloudRoomEventType): CloudRoomEvent => ({
  ...{ roomId: "room", sessionId: "visit", clientEventId: "client-event-1", deviceSessionId: "tab" },
  ...{ senderId: "guide", senderRole: "therapist", type, eventType: type, payload: { itemIndex: 1 } },
  createdAt: "2027-03-01T08:59:59.000Z",
});

/** Returns what went wrong. */
async function send(port: CloudTrainingRoomPort, type: CloudRoomEventType): Promise<Error | undefined> {
  // The subscription is needed only for its send function, so the handlers do nothing.
  const subscription = port.subscribeRoom({
    ...{ roomId: "room", userId: "guide", role: "therapist", deviceSessionId: "tab" },
    onEvent() {},
    onPresenceChange() {},
  });
  // Leaves before sending, so no live channel takes part and the event has to get through by the
  // stored table alone.
  subscription.unsubscribe();
  // Turns a rejection into a value at once. Were it handled only after the clock is advanced, it
  // would count as unhandled in between.
  const sent = subscription.send(event(type)).then(
    () => undefined,
    (error) => error,
  );
  // Enough for all three attempts, the last of which starts after 450 ms.
  await vi.advanceTimersByTimeAsync(1000);
  return sent;
}

describe("sending an event", () => {
  const stored = () => json(null, 201);
  // The columns are the name, the event type, the answers in order, the times of the inserts in ms
  // and the expected reason. Times 0, 150 and 450 mean pauses of 150 and then 300 ms. In the last
  // case 23505, a unique violation, shows that the first attempt had stored the event, so it
  // counts as sent.
  test.each<[string, CloudRoomEventType, (() => Answer)[], number[], string | undefined]>([
    ["is stored at once", "chat.message", [stored], [0], undefined],
    [
      "tries three times",
      "chat.message",
      [() => refusal("", 503), () => refusal("", 503), () => refusal("", 503)],
      [0, 150, 450],
      "refused",
    ],
    [
      "is not put off by a lost connection, however the browser words it",
      "chat.message",
      [() => new TypeError("Load failed"), stored],
      [0, 150],
      undefined,
    ],
    ["takes a refusal as final", "chat.message", [() => refusal("42501", 403)], [0], "refused"],
    [
      "writes the room's progress, though the answer to the first attempt was lost",
      "training.end",
      [() => new TypeError("Failed to fetch"), () => refusal("23505", 409)],
      [0, 150],
      undefined,
    ],
  ])("%s", async (_, type, answers, times, failure) => {
    // Each insert uses up one answer, so an attempt too many would find none left. Other requests
    // get an empty success.
    const { port, requests } = openPort((request) =>
      request === "POST cloud_room_events" ? answers.shift()!() : json(null),
    );
    const error = await send(port, type);
    // Without a failure both sides are undefined, so this one line checks success as well.
    expect(error?.message).toBe(failure && `Failed to send cloud room event: ${failure}`);
    const inserts = requests.filter(({ request }) => request === "POST cloud_room_events");
    expect(inserts.map(({ at }) => at)).toEqual(times);
    // The creation time is the event's own, one second before the faked clock, and not the time of
    // sending.
    expect(inserts[0]!.body).toEqual({
      ...{
        room_id: "room",
        session_id: "visit",
        client_event_id: "client-event-1",
        device_session_id: "tab",
      },
      ...{ sender_id: "guide", sender_role: "therapist", event_type: type, payload: { itemIndex: 1 } },
      created_at: "2027-03-01T08:59:59.000Z",
    });
    // Updates of the room itself, which of these cases only the end of a training causes.
    const snapshots = requests
      .filter(({ request }) => request === "PATCH cloud_rooms")
      .map(({ body }) => body);
    expect(snapshots).toEqual(
      type === "training.end" ? [{ status: "ended", ended_at: "2027-03-01T08:59:59.000Z" }] : [],
    );
  });
});

// Sending first waits 5 s, then 10 s, then 20 s. The first two tries are cut off, and the third is
// answered after 12 s. That answer sets the wait to 24 s, so the second event needs one try.
test("on a line that answers after 12 seconds events are confirmed, the later ones at the first try", async () => {
  const stored = new Set<unknown>();
  const { port, requests } = openPort((request) => {
    if (request !== "POST cloud_room_events") return json([]);
    const { client_event_id } = requests.at(-1)!.body as { client_event_id: string };
    // The first try was stored although its answer came too late, so the third one meets the
    // duplicate and still confirms the event.
    if (stored.has(client_event_id)) return refusal("23505", 409);
    stored.add(client_event_id);
    return json(null, 201);
  }, 12_000);
  const { send } = port.subscribeRoom({
    ...{ roomId: "room", userId: "guide", role: "therapist", deviceSessionId: "tab" },
    onEvent() {},
    onPresenceChange() {},
  });
  for (const [clientEventId, tries] of [
    ["first", 3],
    ["second", 1],
  ] as const) {
    const before = requests.length;
    const sent = send({ ...event("chat.message"), clientEventId });
    // The slowest case takes 5 + 10 + 12 s and two short pauses, which fits into 40 s.
    await vi.advanceTimersByTimeAsync(40_000);
    await sent;
    expect(requests.length - before).toBe(tries);
  }
  // Reading has its own patience, which sending hasn't lengthened: the first read is cut off after
  // 10 s, and the second may take 20 s.
  const reading = port.fetchEventsAfter("room", 0).catch(() => port.fetchEventsAfter("room", 0));
  await vi.advanceTimersByTimeAsync(40_000);
  expect(await reading).toEqual([]);
});

// Pages of HTML must not show up in the message, hence the empty reasons. The login page comes
// with status 200 and none of the words that mark a passing failure, so the verdict has to rest on
// the status.
test.each([
  ["a refusal", () => refusal("42501", 403), "refused", false],
  ["a broken gateway's page", () => new Response("<html>Bad Gateway</html>", { status: 502 }), "", true],
  ["the login page of a public network", () => new Response("<html>Welcome</html>"), "", true],
])("%s: whether it is worth trying again, and words that can be read", async (_, answer, reason, mayPass) => {
  const error = await send(openPort(answer).port, "chat.message");
  expect(error?.message).toBe(`Failed to send cloud room event: ${reason || "unknown Supabase error"}`);
  expect(isPassingFailure(error)).toBe(mayPass);
});

test("all events are read, however few the backend answers at a time", async () => {
  // Event 4 is there to show that the given seq itself is left out.
  const rows = [4, 5, 6, 7, 8].map((seq) => ({ seq, client_event_id: `event-${seq}`, payload: null }));
  const { port } = openPort((_, url) => {
    const after = Number(url.searchParams.get("seq")!.replace("gt.", ""));
    // Two rows at a time, far fewer than the port asks for, so a port that stopped at a short page
    // would miss 7 and 8.
    return json(rows.filter(({ seq }) => seq > after).slice(0, 2));
  });
  const events = await port.fetchEventsAfter("room", 4);
  expect(events.map(({ seq }) => seq)).toEqual([5, 6, 7, 8]);
  // A null payload in the row reaches the caller as an empty object.
  expect(events[0]!.payload).toEqual({});
});

test("a recording is played from the backend as this device knows it, not as the learner's does", async () => {
  const path = "/storage/v1/object/sign/cloud-audio/aphasia/room/learner/1-a.webm?token=t";
  // Only the first is a signed storage address and gets this backend's origin. The other two, one
  // foreign and one absent, must come through untouched.
  const addresses = [`https://192.168.1.20:8443${path}`, "https://elsewhere.example/a.webm", undefined];
  const rows = addresses.map((playableUrl, index) => ({ seq: index + 1, payload: { playableUrl } }));
  // Rows come for the first page only; reading ends at an empty page and would otherwise go on
  // forever.
  const { port } = openPort((_, url) => json(url.searchParams.get("seq") === "gt.0" ? rows : []));
  const events = await port.fetchEventsAfter("room", 0);
  expect(events.map(({ payload }) => payload.playableUrl)).toEqual([
    `https://backend.example${path}`,
    ...addresses.slice(1),
  ]);
});

test("a learner's rooms have their guides' names, where those can be read", async () => {
  const rooms = [
    { id: "a", therapist_id: "guide-1", current_session: null },
    { id: "b", therapist_id: "guide-2", current_session: { moduleName: "图片命名" } },
  ];
  // Only the first guide has a profile, so the second room has to do without a name.
  const { port } = openPort((request) =>
    json(request === "GET profiles" ? [{ id: "guide-1", name: "王老师", username: "wang" }] : rooms),
  );
  const [first, second] = await port.listPatientRooms("aphasia", "learner");
  expect(first).toMatchObject({ id: "a", therapistName: "王老师", therapistUsername: "wang" });
  expect(second).toMatchObject({ id: "b", currentSession: { moduleName: "图片命名" } });
  // The property is absent, not present with an undefined value.
  expect(second).not.toHaveProperty("therapistName");

  // Names are an extra: when the profiles are refused, the list still arrives with both rooms.
  const poor = openPort((request) => (request === "GET profiles" ? refusal("42501", 403) : json(rooms)));
  expect(await poor.port.listPatientRooms("aphasia", "learner")).toHaveLength(2);
});

test("the application's own backend is set up once, and gives way to another port", () => {
  // Holds because the port is module state that no earlier test here has set.
  expect(getCloudTrainingRoomPort).toThrow("CloudTrainingRoomPort has not been configured.");
  ensureCloudTrainingRoomPort();
  const { port } = openPort(() => json([]));
  configureCloudTrainingRoomPort(port);
  // The second call changes nothing, since the backend port has been set up before; otherwise it
  // would replace the one just configured.
  ensureCloudTrainingRoomPort();
  expect(getCloudTrainingRoomPort()).toBe(port);
});

test("what can't be done is said", async () => {
  // Nobody has signed in on this client, and each table answers with no rows.
  const { port } = openPort(() => json([]));
  await expect(port.createRoom("aphasia", "learner")).rejects.toThrow(
    "Cloud training room requires an authenticated user.",
  );
  await expect(port.getRoom("room-9")).rejects.toThrow("Cloud room room-9 was not found.");
});

test("who is in the room: one guide, one learner in two tabs, and a tab that says nothing of itself", () => {
  const tab = (role: "therapist" | "patient", deviceSessionId: string) => ({
    userId: role,
    role,
    deviceSessionId,
  });
  // The learner's two tabs count as one duplicate. The tab under d gives no deviceSessionId and is
  // dropped, which leaves three participants.
  const summary = summarizeCloudPresence({
    a: [tab("therapist", "a")],
    b: [tab("patient", "b"), tab("patient", "c")],
    d: [{ userId: "patient", role: "patient" }],
  });
  expect(summary).toMatchObject({
    ...{ therapistOnline: true, patientOnline: true },
    ...{ duplicateTherapistSessions: 0, duplicatePatientSessions: 1 },
  });
  expect(summary.participants).toHaveLength(3);
});

// A type that isn't in the list of plain ones is kept as it is, and its file falls back to webm.
test.each([
  ["audio/webm;codecs=opus", "audio/webm", "webm"],
  ["audio/mp4;codecs=mp4a.40.2", "audio/mp4", "mp4"],
  ["audio/ogg", "audio/ogg", "webm"],
])("a recording of type %s is stored as %s in a .%s", (mimeType, storedType, extension) => {
  const request = {
    ...{ appId: "aphasia", roomId: "--a b/c--", patientId: "学习者", moduleOrGameId: "NamingTraining" },
    ...{ mimeType, durationMs: 10, blob: new Blob() },
  } satisfies CloudAudioUploadRequest;
  expect(normalizeCloudAudioMimeType(mimeType)).toBe(storedType);
  const path = buildCloudAudioPath(request, { now: () => Date.UTC(2027, 2, 1, 9), randomId: () => "x1" });
  // Runs of other characters become one hyphen and those at the ends go, so "--a b/c--" gives
  // "a-b-c". The Chinese id has no character that may stay and becomes "unknown".
  expect(path).toBe(`aphasia/a-b-c/unknown/NamingTraining/2027-03-01/1803891600000-x1.${extension}`);
});

// Unset, broadcasting is on and the server snapshot off. Case and outer spaces don't matter, and
// "no" is not among the words understood, so it leaves both at their defaults.
test.each([
  [undefined, true, false],
  ["FALSE ", false, false],
  ["disabled", false, false],
  ["no", true, false],
  ["Yes", true, true],
])("the switches set to %j", (value, isBroadcast, isServerSnapshot) => {
  vi.stubEnv("CLOUD_ROOM_BROADCAST_ENABLED", value);
  vi.stubEnv("CLOUD_ROOM_SERVER_SNAPSHOT_ENABLED", value);
  expect([isCloudBroadcastEnabled(), isCloudServerSnapshotEnabled()]).toEqual([
    isBroadcast,
    isServerSnapshot,
  ]);
});
