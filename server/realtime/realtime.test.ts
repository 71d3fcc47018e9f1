/*
 * Runs the realtime server against a real database and speaks to it through the public client
 * library, as browser tabs would. One server, three accounts and a default room are made once and
 * shared, so a test that changes a rule or a function puts it back, and one that counts who is
 * present opens its own room. `enter` makes a tab and collects what it hears in arrays that keep
 * growing, which the tests then poll. Beats of the server come only when a test advances the faked
 * intervals; other timers run in real time.
 */
import { randomUUID } from "node:crypto";
import { once } from "node:events";
import { connect } from "node:net";
import type { RealtimeChannel, SupabaseClient } from "@supabase/supabase-js";
import { createClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { type Caller, signIn, signUp } from "../testClients";
import { startTestServer, type TestServer } from "../testing";

let server: TestServer;
let guide: Caller;
let learner: Caller;
let stranger: Caller;
let roomId: string;
const clients: SupabaseClient[] = [];

beforeAll(async () => {
  // The server's beat comes when a test says so.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  // Has to come after the intervals are faked: the beat is set up while the server opens, and a
  // real one could not be advanced.
  server = await startTestServer();
  guide = await signIn(server, server.accounts.guide);
  learner = await signIn(server, server.accounts.learner);
  stranger = await signUp(server, "stranger");
  roomId = await openRoom();
});
afterAll(async () => {
  await Promise.all(clients.map((client) => client.removeAllChannels()));
  // Without a server, when starting it failed, there is nothing to stop, and the first error stays
  // the one that is reported.
  await server?.stop();
  vi.useRealTimers();
});

/**
 * Must be the same as BEAT_MS in index.ts, which is not exported. If the server's were longer,
 * advancing by this one would bring no beat.
 */
const BEAT_MS = 15_000;

async function openRoom(): Promise<string> {
  const people = { patient_id: learner.id, therapist_id: guide.id };
  const { data, error } = await guide.client.from("cloud_rooms").insert(people).select("id").single();
  if (error) throw error;
  return data.id;
}

/**
 * `roomId` and `guide` are read at each call, since they are set only in beforeAll. Whatever is in
 * `more` wins over the defaults, such as another room_id.
 */
const storedEvent = (more: object = {}) => ({
  room_id: roomId,
  client_event_id: randomUUID(),
  sender_id: guide.id,
  sender_role: "therapist",
  event_type: "training.next_item",
  ...more,
});

type Options = { room?: string; key?: string; vsn?: "1.0.0" | "2.0.0"; private?: boolean };

/** One browser tab in a room: what its channel told, and the wire it goes over. */
async function enter(caller: Caller | null, options: Options = {}) {
  const { room = roomId, key = randomUUID(), vsn = "2.0.0" } = options;
  const wires: WebSocket[] = [];
  // Remembers each socket that the library opens, also those of later reconnections, so that a
  // test can pause or misuse the connection itself.
  const transport = class extends WebSocket {
    constructor(address: string | URL) {
      super(address);
      wires.push(this);
    }
  };
  // null for a caller who isn't signed in; the server then finds no account and refuses the join.
  const token = async () => (await caller?.client.auth.getSession())?.data.session?.access_token ?? null;
  const client = createClient(server.origin, server.publicKey, {
    accessToken: token,
    realtime: {
      transport: transport as unknown as typeof globalThis.WebSocket,
      vsn,
      // Tests wait for rejoins, so the client tries again after 20 ms instead of backing off.
      reconnectAfterMs: () => 20,
    },
  });
  clients.push(client);
  // Fetches the token before the channel subscribes, so that the first join already carries it.
  await client.realtime.setAuth();

  const rows: Record<string, unknown>[] = [];
  const broadcasts: unknown[] = [];
  const statuses: string[] = [];
  const isPrivate = options.private ?? true;
  const channel = client.channel(`cloud-room:${room}`, {
    config: { private: isPrivate, presence: { key }, broadcast: { self: false } },
  });
  // The filter has the one form that the feed accepts, `column=eq.value`; with another the whole
  // join would be refused.
  const inserts = { schema: "public", table: "cloud_room_events", filter: `room_id=eq.${room}` } as const;
  channel
    .on("postgres_changes", { event: "INSERT", ...inserts }, (change) => rows.push(change.new))
    .on("broadcast", { event: "cloud_training_event" }, ({ payload }) => broadcasts.push(payload))
    .on("presence", { event: "sync" }, () => {});
  // Ends with the first status, good or bad, so a refused join returns too instead of hanging.
  // Later statuses still land in `statuses`; calling `answered` again does nothing.
  await new Promise<void>((answered) => {
    channel.subscribe((status) => {
      statuses.push(status);
      answered();
    });
  });
  // `wire` is a function because a reconnection replaces the socket: it gives the newest one.
  return { client, channel, rows, broadcasts, statuses, wire: () => wires.at(-1)! };
}

const present = (channel: RealtimeChannel) => Object.keys(channel.presenceState()).sort();

test("the guide and the learner of a room may join, and nobody else", async () => {
  const other = await signUp(server, "other");
  await server.sql("insert into cloud_rooms (patient_id, therapist_id) values ($1, $2)", [
    other.id,
    guide.id,
  ]);
  const cases: [string, Caller | null, Options, string][] = [
    ["guide", guide, {}, "SUBSCRIBED"],
    ["learner", learner, {}, "SUBSCRIBED"],
    ["stranger", stranger, {}, "CHANNEL_ERROR"],
    ["learner of another room with the same guide", other, {}, "CHANNEL_ERROR"],
    ["nobody signed in", null, {}, "CHANNEL_ERROR"],
    ["a room that doesn't exist", guide, { room: randomUUID() }, "CHANNEL_ERROR"],
    ["the room's name as an open channel", stranger, { private: false }, "CHANNEL_ERROR"],
  ];
  for (const [name, caller, options, expected] of cases) {
    const { client, statuses } = await enter(caller, options);
    expect(statuses, name).toEqual([expected]);
    // Also ends the attempts of a refused channel to join again.
    await client.removeAllChannels();
  }
});

test("new events arrive whole, in their order, and only from the own room", async () => {
  const [room, otherRoom] = [await openRoom(), await openRoom()];
  const [here, there] = [await enter(learner, { room }), await enter(learner, { room: otherRoom })];
  // The first text has 20,000 characters, below the 64,000 up to which the feed sends a row. The
  // ten are inserted at once, so the database decides their order, and `seq` tells it afterwards.
  const sent = [{ payload: { text: "很长的话".repeat(5000) } }, ...Array.from({ length: 9 }, () => ({}))].map(
    (more) => storedEvent({ room_id: room, ...more }),
  );
  await Promise.all(sent.map((event) => guide.client.from("cloud_room_events").insert(event)));
  // Goes in last and serves as the end mark: once it has arrived in the other room, the ten before
  // it are expected to be here, so they are compared without polling.
  await guide.client.from("cloud_room_events").insert(storedEvent({ room_id: otherRoom }));

  await expect.poll(() => there.rows.length).toBe(1);
  const stored = await learner.client.from("cloud_room_events").select().eq("room_id", room).order("seq");
  expect(here.rows).toEqual(stored.data);
  expect(here.rows).toHaveLength(10);
});

test("the feed shows nothing that the row rules hide", async () => {
  const { rows } = await enter(learner);
  const hide = (rule: string) =>
    server.sql(`alter policy cloud_room_events_read on cloud_room_events ${rule}`);
  await hide("using (private.in_room(room_id) and event_type <> 'therapist.note')");
  try {
    // The hidden row goes first. When the chat message arrives as the only one, the note was
    // passed over and isn't merely late.
    await guide.client.from("cloud_room_events").insert(storedEvent({ event_type: "therapist.note" }));
    await guide.client.from("cloud_room_events").insert(storedEvent({ event_type: "chat.message" }));
    await expect.poll(() => rows.map((row) => row.event_type)).toEqual(["chat.message"]);
  } finally {
    // The policy holds for the whole table, and the later tests read from it too.
    await hide("using (private.in_room(room_id))");
  }
});

test("a broadcast reaches the others, over the socket and by request", async () => {
  const sender = await enter(guide);
  const receivers = [await enter(learner), await enter(learner, { vsn: "1.0.0" })];
  const send = (from: typeof sender, payload: unknown) =>
    from.channel.send({ type: "broadcast", event: "cloud_training_event", payload });

  expect(await send(sender, { event: { type: "chat.message", text: "你好" } })).toBe("ok");
  for (const { broadcasts } of receivers) {
    await expect.poll(() => broadcasts).toEqual([{ event: { type: "chat.message", text: "你好" } }]);
  }
  // Looked at only after both receivers have the message, so an echo to the sender had its chance
  // to show.
  expect(sender.broadcasts).toEqual([]);

  await send(receivers[1]!, { text: "听到了" });
  await expect.poll(() => sender.broadcasts).toEqual([{ text: "听到了" }]);

  expect(await sender.channel.httpSend("cloud_training_event", { text: "好" })).toEqual({ success: true });
  await expect.poll(() => receivers[0]!.broadcasts.at(-1)).toEqual({ text: "好" });

  // Bytes go as a binary frame. Only the first receiver is asked, because writeFrame gives null
  // for bytes in version 1.0.0 and the second hears nothing.
  await send(sender, new Uint8Array([0, 255, 7]).buffer);
  await expect
    .poll(() => new Uint8Array(receivers[0]!.broadcasts.at(-1) as ArrayBuffer))
    .toEqual(new Uint8Array([0, 255, 7]));

  const { channel } = await enter(stranger);
  await expect(channel.httpSend("cloud_training_event", { text: "偷听" })).rejects.toThrow("Unauthorized");
  // This channel is not joined, so the library sends an ordinary request with a list of messages,
  // where httpSend names topic and event in the path. Both ways end in the same refusal.
  await expect(send({ ...sender, channel }, { text: "偷听" })).resolves.toBe("error");
  // The greeting, the other receiver's answer, the request and the bytes make four; neither
  // message of the stranger is among them.
  expect(receivers[0]!.broadcasts).toHaveLength(4);
});

test("everybody sees who is there, and who left or fell silent", async () => {
  // Tabs of earlier tests are still in the default room and would be counted here.
  const room = await openRoom();
  const first = await enter(guide, { room, key: "guide-tab" });
  await first.channel.track({ role: "therapist" });
  const second = await enter(learner, { room, key: "learner-tab" });
  await second.channel.track({ role: "patient", onlineAt: "09:00" });
  await second.channel.track({ role: "patient", onlineAt: "09:05" });

  await expect.poll(() => present(second.channel)).toEqual(["guide-tab", "learner-tab"]);
  // Tracking again replaces the entry under the same key: one entry with the later time, not two.
  await expect
    .poll(() => first.channel.presenceState()["learner-tab"])
    .toEqual([{ role: "patient", onlineAt: "09:05", presence_ref: expect.any(String) }]);

  await second.client.removeAllChannels();
  await expect.poll(() => present(first.channel)).toEqual(["guide-tab"]);

  // A phone without a network: the connection stands, and nothing comes back.
  const lost = await enter(learner, { room, key: "lost-phone" });
  await lost.channel.track({ role: "patient" });
  await expect.poll(() => present(first.channel)).toEqual(["guide-tab", "lost-phone"]);
  // A paused socket reads nothing, so it never sees the ping and sends no pong.
  lost.wire().pause();
  vi.advanceTimersByTime(BEAT_MS);
  // The first answer tells that the beat has arrived, the second that it was returned.
  for (const onlineAt of ["09:10", "09:11"]) await first.channel.track({ role: "therapist", onlineAt });
  // The first beat marked both sockets as silent and pinged them. The guide's pong has removed its
  // mark; the lost phone still has one and is terminated now.
  vi.advanceTimersByTime(BEAT_MS);
  await expect.poll(() => present(first.channel)).toEqual(["guide-tab"]);
  expect(first.statuses).toEqual(["SUBSCRIBED"]);
  lost.wire().resume();
});

test("a client that was cut off for nonsense joins again, and nobody else notices", async () => {
  const [broken, witness] = [await enter(learner), await enter(guide)];
  // In turn: broken JSON, JSON that is no message, a list whose topic is a number, a binary push
  // without its encoding byte, and a text above the 64 KiB that the socket server takes.
  for (const nonsense of ["{", "null", "[1,2,3]", Buffer.from([3, 200]), "x".repeat(2_000_000)]) {
    const wire = broken.wire();
    // Listens before the nonsense is sent, or the close could come unheard.
    const isCut = new Promise((cut) => wire.once("close", cut));
    const joined = broken.statuses.filter((status) => status === "SUBSCRIBED").length;
    wire.send(nonsense);
    await isCut;
    await expect
      .poll(() => broken.statuses.filter((status) => status === "SUBSCRIBED").length)
      .toBe(joined + 1);
  }
  const { hostname, port } = new URL(server.origin);
  const lost = connect(Number(port), hostname);
  // Asks for an upgrade on a path that isn't the socket's, then resets the connection after the
  // answer. The error this raises must not end the server, which the insert below shows.
  lost.write("GET /elsewhere HTTP/1.1\r\nHost: x\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n");
  await once(lost, "data");
  lost.resetAndDestroy();

  await guide.client.from("cloud_room_events").insert(storedEvent());
  await expect.poll(() => broken.rows.length).toBe(1);
  expect(witness.statuses).toEqual(["SUBSCRIBED"]);
});

test("whoever signs out or lets the token expire hears no more until there is a new one", async () => {
  // A session of its own, because the test ends it; `learner` has to stay signed in for the
  // others.
  const caller = await signIn(server, server.accounts.learner);
  const { client, statuses } = await enter(caller);

  // The clock is a day ahead just for this beat, which runs within the call: `expire` finds the
  // token too old and puts the member out. With the clock restored, the same token is good for
  // joining again.
  const clock = vi.spyOn(Date, "now").mockReturnValue(Date.now() + 24 * 3_600_000);
  vi.advanceTimersByTime(BEAT_MS);
  clock.mockRestore();
  await expect.poll(() => statuses).toEqual(["SUBSCRIBED", "CHANNEL_ERROR", "SUBSCRIBED"]);

  // Here only: the other tests go on with the same account.
  await caller.client.auth.signOut({ scope: "local" });
  await client.realtime.setAuth();
  // One error for being put out, one for a refused rejoin. The channel goes on trying, so only
  // these two are compared.
  await expect.poll(() => statuses.slice(3, 5)).toEqual(["CHANNEL_ERROR", "CHANNEL_ERROR"]);
});

test("whoever can't be checked leaves, and comes back when they can be", async () => {
  const { statuses } = await enter(learner);
  // With the function gone the admission query fails, and `review` counts a failed question as a
  // no. It asks only on `access_changed`, hence the notification.
  await server.sql("alter function realtime.admits(uuid, text) rename to away");
  await server.sql("select pg_notify('access_changed', '')");
  await expect.poll(() => statuses[1]).toBe("CHANNEL_ERROR");
  await server.sql("alter function realtime.away(uuid, text) rename to admits");
  // How many rejoins fail in between is left to chance, so only the latest status counts.
  await expect.poll(() => statuses.at(-1)).toBe("SUBSCRIBED");
});

test("a server that stops says so, and waits for nobody", async () => {
  // A server of its own, since stopping the shared one would end the other tests.
  const other = await startTestServer();
  const open = (path: string) => new WebSocket(other.origin.replace("http", "ws") + path);
  const sockets = [open("/realtime/v1/websocket"), open("/realtime/v1/websocket")];
  await Promise.all(sockets.map((socket) => once(socket, "open")));
  const [polite, stuck] = sockets;
  // It can't read the server's close frame and so never answers it; stopping has to end all the
  // same.
  stuck!.pause();
  // Set up before stopping, because the close may arrive while `stop` is still awaited.
  const goodbye = once(polite!, "close");
  await other.stop();
  expect((await goodbye)[0]).toBe(1001);
  stuck!.terminate();
});
