/*
 * Tests what the backend allows each account to do with cloud rooms, their events, recordings and
 * results, by calling a running test server through ordinary clients. All tests share the accounts
 * opened at the start, and some share one room as well. Tests that replace the guide or take the
 * role away put things back at the end, because later ones need the learner to have this guide.
 * Tests that count or compare what a room holds open one of their own.
 */
import { randomUUID } from "node:crypto";
import { afterAll, beforeAll, expect, test } from "vitest";
import { bindGuide, type Caller, clientOf, openCallers, signUp, signUpGuide } from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let guide: Caller;
let learner: Caller;
let admin: Caller;
let family: Caller;
let stranger: Caller;
let anonymous: Caller;
let substitute: Caller;
let roomId: string;

beforeAll(async () => {
  server = await startTestServer();
  ({ guide, learner, admin, family, stranger, anonymous } = await openCallers(server));
  substitute = await signUpGuide(server, "substitute");
  roomId = (await openRoom(guide)).data!.id;
});
// The server is undefined when its start failed, and stopping it then would add a second error to
// the real one.
afterAll(() => server?.stop());

/**
 * The client reports a refusal in its result instead of throwing, so throwOnError is needed to
 * keep a failed preparation from going unnoticed.
 */
const setRole = async ({ id }: Caller, role: string) =>
  clientOf(server, server.serviceKey).rpc("set_account_role", { p_user_id: id, p_role: role }).throwOnError();
const setGuide = async (next: Caller | null) => bindGuide(admin, learner.id, next?.id ?? null).throwOnError();

/**
 * Whatever is in "more" comes last and replaces the defaults, which is how the refused cases below
 * falsify a single column.
 */
const openRoom = ({ client, id }: Caller, more: object = {}) =>
  client
    .from("cloud_rooms")
    .insert({ app_id: "aphasia", patient_id: learner.id, therapist_id: id, status: "waiting", ...more })
    .select("id")
    .single();

/**
 * Everybody but the guide speaks as the patient unless told otherwise, strangers and relatives
 * included. The event id is new each time, so only a test that passes its own can send a
 * duplicate.
 */
const send = ({ client, id }: Caller, more: object = {}) =>
  client.from("cloud_room_events").insert({
    room_id: roomId,
    client_event_id: `client-event-${randomUUID()}`,
    sender_id: id,
    sender_role: id === guide.id ? "therapist" : "patient",
    event_type: "chat.message",
    payload: { text: "你好" },
    ...more,
  });

test("events of one room are numbered without a gap, whatever arrives at once or is refused", async () => {
  const room_id = (await openRoom(guide)).data!.id;
  const client_event_id = `client-event-${randomUUID()}`;
  // Of 120 attempts 61 should be stored: 30 from the guide, 30 from the learner, and the first of
  // the three that share an id, in rounds 0, 10 and 20. The other two break the unique key, which
  // is code 23505. The 30 from the stranger and the 27 in a false role are refused.
  const attempts = Array.from({ length: 30 }, (_, index) => [
    send(guide, { room_id, seq: 900 }),
    send(learner, { room_id }),
    send(stranger, { room_id }),
    // A sender who never heard the answer tries again.
    index % 10 === 0
      ? send(guide, { room_id, client_event_id })
      : send(learner, { room_id, sender_role: "therapist" }),
  ]).flat();
  const codes = (await Promise.all(attempts)).map(({ error }) => error?.code ?? "stored");
  const count = (code: string) => codes.filter((found) => found === code).length;
  expect([count("stored"), count("23505")]).toEqual([61, 2]);

  const { data } = await learner.client
    .from("cloud_room_events")
    .select("seq")
    .eq("room_id", room_id)
    .order("seq");
  // The numbers run from 1 to 61, so neither a refused event nor the 900 that the guide asked for
  // leaves a trace in them.
  expect(data?.map(({ seq }) => seq)).toEqual(Array.from({ length: 61 }, (_, index) => index + 1));
});

test("a room's poll, which the server answers by itself, says what the table interface says", async () => {
  const { data } = await openRoom(guide);
  for (const who of [guide, learner, guide]) await send(who, { room_id: data!.id });
  const asTheRoomDoes = ({ client }: Caller) =>
    client.from("cloud_room_events").select("*").eq("room_id", data!.id).gt("seq", 1).order("seq").limit(200);
  for (const who of [guide, learner, stranger, anonymous]) {
    const polled = await asTheRoomDoes(who);
    // Sorting by id as well makes this a different request from the poll, yet can't change the
    // order, since no two events of a room share a number.
    const { data: rows, error } = await asTheRoomDoes(who).order("id");
    expect(polled).toMatchObject({ data: rows, error });
    // Three events were sent and the poll asks for those after number 1, which leaves two.
    // Outsiders get an empty list.
    expect(rows).toHaveLength(who === guide || who === learner ? 2 : 0);
  }
});

/**
 * The second folder names the learner whose recording it is, even when the guide uploads it. Time
 * and random id keep the paths of repeated calls apart.
 */
const path = (room: string, owner: string) =>
  `aphasia/${room}/${owner}/NamingTraining/2027-01-04/${Date.now()}-${randomUUID()}.webm`;
const upload = ({ client }: Caller, to: string) =>
  client.storage.from("cloud-audio").upload(to, new Blob(["sound"]), { contentType: "audio/webm" });

test("a room's recordings are for its two people; a signed address plays without a token", async () => {
  const recording = path(roomId, learner.id);
  expect((await upload(learner, recording)).error).toBeNull();
  expect((await upload(guide, path(roomId, learner.id))).error).toBeNull();
  expect((await upload(learner, recording)).error, "nothing is overwritten").not.toBeNull();

  const { data } = await guide.client.storage.from("cloud-audio").createSignedUrl(recording, 3600);
  // A bare fetch sends no token, so the signed address alone has to open the file.
  expect(await (await fetch(data!.signedUrl)).text()).toBe("sound");

  const otherRoom = (await openRoom(guide)).data!.id;
  // The name goes along as the message of the expectation, as the loop would otherwise not tell
  // which row failed.
  for (const [name, caller, to] of [
    ["another learner's folder", learner, path(roomId, stranger.id)],
    ["a room that doesn't exist", learner, path(randomUUID(), learner.id)],
    ["a path without ids", learner, "aphasia/recording.webm"],
    ["a stranger in a real room", stranger, path(otherRoom, learner.id)],
    ["a relative", family, path(otherRoom, learner.id)],
    ["nobody signed in", anonymous, path(otherRoom, learner.id)],
  ] as const) {
    expect((await upload(caller, to)).error, name).not.toBeNull();
  }
  for (const { client } of [stranger, family, admin, anonymous]) {
    const bucket = client.storage.from("cloud-audio");
    expect((await bucket.createSignedUrl(recording, 3600)).data).toBeNull();
    expect((await bucket.download(recording)).data).toBeNull();
  }
});

// Each attempt is a function because this table is built while the file loads, before the accounts
// and the room exist.
test.each<{ name: string; attempt: () => PromiseLike<{ error: { code?: string } | null }> }>([
  {
    name: "a guide opens a room for somebody else's learner",
    attempt: () => openRoom(guide, { patient_id: stranger.id }),
  },
  {
    name: "a guide opens a room in another's name",
    attempt: () => openRoom(guide, { therapist_id: admin.id }),
  },
  {
    name: "a guide opens a room that is already running",
    attempt: () => openRoom(guide, { status: "active" }),
  },
  { name: "a learner opens a room", attempt: () => openRoom(learner) },
  { name: "an administrator opens a room", attempt: () => openRoom(admin) },
  { name: "a learner speaks as the guide", attempt: () => send(learner, { sender_role: "therapist" }) },
  { name: "a guide speaks as the learner", attempt: () => send(guide, { sender_role: "patient" }) },
  {
    name: "a guide speaks in the learner's name",
    // Name and role fit each other here, so the only thing wrong is that the guide is the one
    // sending.
    attempt: () => send(guide, { sender_id: learner.id, sender_role: "patient" }),
  },
  { name: "a relative speaks in a room", attempt: () => send(family) },
  { name: "an administrator speaks in a room", attempt: () => send(admin) },
  ...Object.entries({
    patient_id: randomUUID(),
    event_seq: 99,
    created_at: "2027-01-01",
    control_owner: "me",
  }).map(([column, value]) => ({
    name: `a guide changes ${column} of a room`,
    attempt: () =>
      guide.client
        .from("cloud_rooms")
        .update({ [column]: value })
        .eq("id", roomId),
  })),
])("refused: $name", async ({ attempt }) => {
  // PostgreSQL's code for a missing privilege. Asking for it by number keeps an attempt that fails
  // for another reason, such as a mistyped column, from passing as refused.
  expect((await attempt()).error?.code).toBe("42501");
});

test.each<{ name: string; part: () => Promise<unknown>; comeBack: () => Promise<unknown> }>([
  {
    name: "was replaced",
    part: () => setGuide(substitute),
    comeBack: () => setGuide(guide),
  },
  {
    name: "has lost the role",
    part: () => setRole(guide, "patient"),
    comeBack: () => setRole(guide, "therapist"),
  },
])("a guide who $name has no part in earlier rooms", async ({ part, comeBack }) => {
  // Opened while the guide still has the learner, and given one event, one recording and one index
  // entry, so that there is something to lose sight of.
  const room_id = (await openRoom(guide)).data!.id;
  const recording = path(room_id, learner.id);
  const indexed = { room_id, patient_id: learner.id, app_id: "aphasia", module_or_game_id: "NamingTraining" };
  const index = ({ client, id }: Caller) =>
    client
      .from("cloud_audio_index")
      .insert({ ...indexed, uploaded_by: id, storage_path: recording, mime_type: "audio/webm" });
  await send(guide, { room_id });
  await upload(learner, recording);
  await index(learner);
  /** What somebody finds of the room, and whether the backend takes what they send there. */
  async function look(caller: Caller) {
    const { client } = caller;
    const count = async (table: string, column: string) =>
      (await client.from(table).select("id").eq(column, room_id)).data?.length;
    // Events and index entries become 1 or 0 because every successful look adds more of them, and
    // their exact number would differ from look to look.
    const found = [
      await count("cloud_rooms", "id"),
      (await count("cloud_room_events", "room_id"))! > 0 ? 1 : 0,
      (await count("cloud_audio_index", "room_id"))! > 0 ? 1 : 0,
      (await client.storage.from("cloud-audio").createSignedUrl(recording, 60)).data ? 1 : 0,
    ];
    const taken = [
      (await send(caller, { room_id, event_type: "training.end" })).error === null,
      (await upload(caller, path(room_id, learner.id))).error === null,
      (await index(caller)).error === null,
    ];
    // An update of a row that the caller may not change reports no error and touches nothing. Only
    // the returned rows tell whether it worked.
    const changed = await client
      .from("cloud_rooms")
      .update({ status: "ended" })
      .eq("id", room_id)
      .select("id");
    return { found, taken, changed: changed.data?.length };
  }
  const everything = { found: [1, 1, 1, 1], taken: [true, true, true] };
  expect(await look(guide)).toEqual({ ...everything, changed: 1 });
  await part();
  expect(await look(guide)).toEqual({ found: [0, 0, 0, 0], taken: [false, false, false], changed: 0 });
  // The learner loses nothing with the guide's departure. Changing the room's status was never
  // open to them, hence the 0.
  expect(await look(learner)).toEqual({ ...everything, changed: 0 });
  await comeBack();
  expect(await look(guide)).toEqual({ ...everything, changed: 1 });
});

test.each<{ name: string; part: () => Promise<unknown>; comeBack: () => Promise<unknown> }>([
  { name: "was replaced", part: () => setGuide(substitute), comeBack: () => setGuide(guide) },
  { name: "was removed", part: () => setGuide(null), comeBack: () => setGuide(guide) },
  {
    name: "has lost the role",
    part: () => setRole(guide, "patient"),
    comeBack: () => setRole(guide, "therapist"),
  },
])("no learner waits in the rooms of a guide who $name; a stand-in's stay open", async (change) => {
  const standIn = await signUpGuide(server, `standin-${randomUUID().slice(0, 8)}`);
  const access = clientOf(server, server.serviceKey).from("therapist_patient_access");
  const link = { patient_user_id: learner.id, therapist_user_id: standIn.id, access_role: "deputy" };
  await access.upsert(link, { onConflict: "patient_user_id,app_id,access_role" }).throwOnError();
  const ids = [(await openRoom(guide)).data!.id, (await openRoom(standIn)).data!.id];
  const readStatuses = async () => {
    const { data } = await learner.client.from("cloud_rooms").select("id, status").in("id", ids);
    return ids.map((id) => data?.find((room) => room.id === id)?.status);
  };
  expect(await readStatuses()).toEqual(["waiting", "waiting"]);
  await change.part();
  expect(await readStatuses()).toEqual(["ended", "waiting"]);
  await change.comeBack();
});

test("only the learner is told which scores the history lacks", async () => {
  const room_id = (await openRoom(guide)).data!.id;
  const scored = { groupScores: [{ groupIndex: 1, score: 80 }] };
  const end = { room_id, event_type: "training.end" };
  // Neither this end, which carries no scores, nor the learner's own scored one may turn up in the
  // answer; only the guide's scored one below does.
  await send(guide, { ...end, payload: { source: "picture-description-cloud" } });
  await send(learner, { ...end, payload: scored });
  const client_event_id = `client-event-${randomUUID()}`;
  await send(guide, { ...end, payload: scored, client_event_id, created_at: "2030-01-01" });
  const ask = ({ client }: Caller) =>
    client.rpc("find_missing_room_results", { p_patient_user_id: learner.id });
  // The record is to carry the event's id without its prefix.
  const record_id = client_event_id.slice("client-event-".length);
  const { data } = await ask(learner);
  expect(data).toEqual([
    { room_id, client_event_id, record_id, ended_at: expect.any(String), is_filed: false },
  ]);
  // The guide claimed a time in 2030, so an end within a minute of now shows that the claim was
  // not used.
  expect(Math.abs(Date.parse(data![0].ended_at) - Date.now()), "not by the guide's clock").toBeLessThan(6e4);
  // Signed-in callers get an empty list, even the guide who sent the scores, while somebody
  // without an account is refused outright.
  for (const caller of [guide, family, admin, stranger]) expect((await ask(caller)).data).toEqual([]);
  expect((await ask(anonymous)).error?.code).toBe("42501");
});

test("an end that is named after a record of the learner's gets another", async () => {
  const room_id = (await openRoom(guide)).data!.id;
  const filed = { id: randomUUID(), user_id: learner.id, module: "命名" };
  await learner.client.from("aphasia_training_history").insert(filed);
  // The guide chooses this id, and here it points at a record that the learner already has for
  // something else.
  const client_event_id = `client-event-${filed.id}`;
  const payload = { groupScores: [{ groupIndex: 1, score: 80 }], endedAt: "2027-01-04T09:00:00Z" };
  await send(guide, { room_id, event_type: "training.end", payload, client_event_id });
  const { data } = await learner.client.rpc("find_missing_room_results", { p_patient_user_id: learner.id });
  // Looked up by its event, because the learner still has an unfiled result from the test before.
  const found = data!.find(
    (result: { client_event_id: string }) => result.client_event_id === client_event_id,
  );
  // The record with that id must not make the result count as filed, nor may its id be proposed
  // again.
  expect([found.is_filed, found.record_id === filed.id]).toEqual([false, false]);
});

test("a room shows its learner who the guide is, also when nothing else links them", async () => {
  const newcomer = await signUp(server, "newcomer");
  const nameOf = async () =>
    (await newcomer.client.from("profiles").select("username").eq("id", guide.id)).data?.[0]?.username;
  expect(await nameOf()).toBeUndefined();
  const people = [newcomer.id, guide.id];
  // Written straight into the database, since a guide can't open a room for somebody who isn't
  // their learner.
  await server.sql("insert into cloud_rooms (patient_id, therapist_id) values ($1, $2)", people);
  expect(await nameOf()).toBe("guide01");
});
