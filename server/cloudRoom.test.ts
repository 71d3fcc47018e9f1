import { randomUUID } from "node:crypto";
import { afterAll, beforeAll, expect, test } from "vitest";
import { type Caller, openCallers } from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let guide: Caller;
let learner: Caller;
let admin: Caller;
let family: Caller;
let stranger: Caller;
let anonymous: Caller;
let roomId: string;

beforeAll(async () => {
  server = await startTestServer();
  ({ guide, learner, admin, family, stranger, anonymous } = await openCallers(server));
  roomId = (await openRoom(guide)).data!.id;
});
afterAll(() => server?.stop());

const openRoom = ({ client, id }: Caller, more: object = {}) =>
  client
    .from("cloud_rooms")
    .insert({ app_id: "aphasia", patient_id: learner.id, therapist_id: id, status: "waiting", ...more })
    .select("id")
    .single();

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
  expect(data?.map(({ seq }) => seq)).toEqual(Array.from({ length: 61 }, (_, index) => index + 1));
});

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
  expect(await (await fetch(data!.signedUrl)).text()).toBe("sound");

  const otherRoom = (await openRoom(guide)).data!.id;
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
  expect((await attempt()).error?.code).toBe("42501");
});

test("a room shows its learner who the guide is, also when no other link is left", async () => {
  const nameOf = async () =>
    (await learner.client.from("profiles").select("username").eq("id", guide.id)).data?.[0]?.username;
  await server.sql("delete from patient_therapist_relations");
  await server.sql("delete from therapist_patient_access");
  expect(await nameOf()).toBe("guide01");
  await server.sql("delete from cloud_rooms");
  expect(await nameOf()).toBeUndefined();
});
