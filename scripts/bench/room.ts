/*
 * Measures how long a guide's command takes to reach a learner, in three ways: through the
 * database and its change feed, from tap to screen in two browser pages, and over a plain
 * WebSocket relay as a lower bound. The first and the last share medianMs, which pairs a send with
 * the arrival it causes; the page test keeps its own times, since its moments are taken inside the
 * pages. benchRoom runs the three one after another, so that they don't compete for the machine,
 * and puts the bare figure beside the other two.
 */
import { randomUUID } from "node:crypto";
import { once } from "node:events";
import type { AddressInfo } from "node:net";
import { type RawData, WebSocket, WebSocketServer } from "ws";
import { signIn } from "../../server/testClients";
import { startTestServer } from "../../server/testing";
import { DESKTOP } from "../../tests/support/browser";
import { button, openFromMenu, press, startApplication, visit } from "../../tests/support/journey";
import type { BenchLine } from "./line";

const RUNS = 100;
/** A tap takes a calm hand as long as in a test. */
const TAPS = 20;

/**
 * Sorts a copy and takes the upper of the two middle values when the count is even: of 20 times it
 * is index 10, the eleventh.
 */
const findMedian = (times: readonly number[]) =>
  times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)]!;

/** The middle of many runs: from the moment of sending until the other side has it. */
async function medianMs(send: () => unknown, arrival: () => Promise<unknown>): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    // Listening starts before sending, or a quick message could arrive unheard and the run would
    // never end.
    const arrived = arrival();
    const started = performance.now();
    // The time is taken when the message arrives, but the run also waits for the sending to
    // finish, so that no request of one run is still open in the next.
    await Promise.all([send(), arrived.then(() => times.push(performance.now() - started))]);
  }
  return findMedian(times);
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

    // The channel is private, so the learner's token has to be with the realtime client before it
    // subscribes.
    await learner.client.realtime.setAuth();
    const channel = learner.client.channel(`cloud-room:${room.data.id}`, { config: { private: true } });
    const inserts = { event: "INSERT", schema: "public", table: "cloud_room_events" } as const;
    // Each run puts its own resolver in here. The channel therefore gets a function that looks up
    // the current value; handed over directly, it would keep the first, empty one.
    let hear = () => {};
    channel.on("postgres_changes", inserts, () => hear());
    // Any first status other than SUBSCRIBED rejects. Later statuses change nothing, as the
    // promise is settled by then.
    await new Promise<void>((joined, failed) =>
      channel.subscribe((status, error) => (status === "SUBSCRIBED" ? joined() : failed(error))),
    );
    const row = { room_id: room.data.id, sender_id: guide.id, sender_role: "therapist", ...event };
    // The row is the same in each run except for client_event_id, which is made anew for every
    // insert.
    return await medianMs(
      () => guide.client.from("cloud_room_events").insert({ ...row, client_event_id: randomUUID() }),
      () => new Promise<void>((heard) => (hear = heard)),
    );
  } finally {
    await server.stop();
  }
}

/** From the guide's tap on "next" or "back" to the frame in which the learner's screen shows the other exercise. */
async function tapToScreen(): Promise<number> {
  const application = await startApplication();
  try {
    const { accounts } = application.server;
    const guide = await visit(application, { as: accounts.guide, viewport: DESKTOP });
    await openFromMenu(guide, "CLOUD_TRAINING_ROOM");
    await press(button(guide, "创建云训练室"));
    const learner = await visit(application, { as: accounts.learner });
    await openFromMenu(learner, "CLOUD_TRAINING_ROOM");
    await press(button(learner, "加入云训练室"));
    await press(button(guide, "打开训练"));
    // The learner has to show the first exercise before the taps begin, since the loop expects to
    // go from "1/" to "2/".
    await learner.getByText(/^1\/\d+$/).waitFor();

    const times: number[] = [];
    while (times.length < TAPS) {
      // Goes forward on even turns and back on odd ones, so the counter waited for is never the
      // one already shown.
      const [name, place] = times.length % 2 === 0 ? ["下一题", "2/"] : ["上一题", "1/"];
      // The promise is wrapped in an object because evaluateHandle would wait for a bare one. So
      // this returns as soon as the observer is in place, and the tap can follow.
      const watch = await learner.evaluateHandle((counter) => {
        const shownAt = new Promise<number>((done) => {
          const watcher = new MutationObserver(() => {
            if (![...document.querySelectorAll("span")].some((span) => span.textContent.startsWith(counter)))
              return;
            watcher.disconnect();
            // The frame callback runs before the browser paints, and the timeout started in it
            // runs after that, so the time includes the drawing.
            requestAnimationFrame(() => setTimeout(() => done(performance.timeOrigin + performance.now())));
          });
          watcher.observe(document.body, { childList: true, subtree: true, characterData: true });
        });
        return { shownAt };
      }, place);
      const tappedAt = await button(guide, name).evaluate((element: HTMLElement) => {
        // performance.now() counts from the start of each page. Adding timeOrigin puts both pages
        // on one clock, so that their times can be subtracted.
        const now = performance.timeOrigin + performance.now();
        element.click();
        return now;
      });
      times.push((await watch.evaluate(({ shownAt }) => shownAt)) - tappedAt);
      await guide.waitForTimeout(1000);
    }
    return findMedian(times);
  } finally {
    await application.stop();
  }
}

/** The least that any way could take: one process passes the same text on. */
async function overBareSocket(event: object): Promise<number> {
  // Port 0 lets the system choose a free one, which is read back below once the relay is
  // listening.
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
  // once() is called anew for each run and so waits for the next message, which fits medianMs
  // calling arrival before send.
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
  const screen = await tapToScreen();
  return [
    {
      name: "a guide's tap until the learner sees it",
      value: `${screen.toFixed(0)} ms (a bare WebSocket message: ${bare.toFixed(1)} ms)`,
    },
    {
      name: "a guide's command until the learner has it",
      value: `${room.toFixed(1)} ms (a bare WebSocket message: ${bare.toFixed(1)} ms)`,
    },
  ];
}
