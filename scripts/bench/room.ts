import { randomUUID } from "node:crypto";
import { once } from "node:events";
import type { AddressInfo } from "node:net";
import { type RawData, WebSocket, WebSocketServer } from "ws";
import { signIn } from "../../server/testClients";
import { startTestServer } from "../../server/testing";
import type { BenchLine } from "../bench";

const RUNS = 100;

/** The middle of many runs: from the moment of sending until the other side has it. */
async function medianMs(send: () => unknown, arrival: () => Promise<unknown>): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const arrived = arrival();
    const started = performance.now();
    await Promise.all([send(), arrived.then(() => times.push(performance.now() - started))]);
  }
  return times.sort((a, b) => a - b)[RUNS / 2]!;
}

/** What the guide sends with "next": stored by the table interface, heard by the learner over the feed. */
async function throughRoom(event: object): Promise<number> {
  const server = await startTestServer();
  try {
    const [guide, learner] = [
      await signIn(server, server.accounts.guide),
      await signIn(server, server.accounts.learner),
    ];
    const people = { patient_id: learner.id, therapist_id: guide.id };
    const room = await guide.client.from("cloud_rooms").insert(people).select("id").single();
    if (room.error) throw room.error;

    await learner.client.realtime.setAuth();
    const channel = learner.client.channel(`cloud-room:${room.data.id}`, { config: { private: true } });
    const inserts = { event: "INSERT", schema: "public", table: "cloud_room_events" } as const;
    let hear = () => {};
    channel.on("postgres_changes", inserts, () => hear());
    await new Promise<void>((joined, failed) =>
      channel.subscribe((status, error) => (status === "SUBSCRIBED" ? joined() : failed(error))),
    );
    const row = { room_id: room.data.id, sender_id: guide.id, sender_role: "therapist", ...event };
    return await medianMs(
      () => guide.client.from("cloud_room_events").insert({ ...row, client_event_id: randomUUID() }),
      () => new Promise<void>((heard) => (hear = heard)),
    );
  } finally {
    await server.stop();
  }
}

/** The least that any way could take: one process passes the same text on. */
async function overBareSocket(event: object): Promise<number> {
  const relay = new WebSocketServer({ port: 0, host: "127.0.0.1" });
  await once(relay, "listening");
  relay.on("connection", (sender) =>
    sender.on("message", (data: RawData) => {
      for (const client of relay.clients) if (client !== sender) client.send(data);
    }),
  );
  const address = `ws://127.0.0.1:${(relay.address() as AddressInfo).port}`;
  const [guide, learner] = [new WebSocket(address), new WebSocket(address)];
  await Promise.all([once(guide, "open"), once(learner, "open")]);
  const text = JSON.stringify(event);
  const ms = await medianMs(
    () => guide.send(text),
    () => once(learner, "message"),
  );
  for (const socket of [guide, learner]) socket.terminate();
  relay.close();
  return ms;
}

export async function benchRoom(): Promise<BenchLine[]> {
  const event = {
    session_id: `cloud-session-${randomUUID()}`,
    device_session_id: `device-session-${randomUUID()}`,
    event_type: "training.next_item",
    payload: { source: "cloud-shell", moduleOrGameId: "NamingTraining", itemIndex: 3, itemId: "fruit_apple" },
  };
  const room = await throughRoom(event);
  const bare = await overBareSocket(event);
  return [
    {
      name: "a guide's command until the learner has it",
      value: `${room.toFixed(1)} ms (a bare WebSocket message: ${bare.toFixed(1)} ms)`,
    },
  ];
}
