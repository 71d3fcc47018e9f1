/*
 * Holds the limits for one account against peers, channels and frames directly, with no socket or
 * database. Each connection is a peer on the one shared `channels`, admission says yes to
 * everybody and pacing does nothing. The second test takes the real pace alone, on fake time.
 */
import { expect, test, vi } from "vitest";
import { createChannels } from "./channels";
import { type Message, writeFrame } from "./frames";
import { createPace } from "./pace";
import { createPeer } from "./peer";

const TOPIC = "realtime:cloud-room:1";
const channels = createChannels();

/** A connection of this account, with what it was sent. */
function connect(userId: string) {
  const sent: Message[] = [];
  const admit = async () => ({ userId, sessionId: "s", expiresAt: Number.POSITIVE_INFINITY });
  const peer = createPeer(channels, { admit, pace: async () => {} }, (message) => sent.push(message));
  const ask = async (event: string, payload: Record<string, unknown>) => {
    // Each ask adds at least its own reply to `sent`, so the length before it is a ref that is
    // still free.
    const ref = `${sent.length}`;
    await peer.receive({ topic: TOPIC, event, payload, ref });
    return sent.find((message) => message.ref === ref)!.payload.status;
  };
  return { sent, ask, join: () => ask("phx_join", { config: { private: true } }) };
}

test("an account is in a room with twenty connections at most, and a message is written once for all", async () => {
  const own = Array.from({ length: 21 }, () => connect("mei"));
  const answers = await Promise.all(own.map(({ join }) => join()));
  expect(answers.filter((status) => status === "ok")).toHaveLength(20);
  const guide = connect("guide");
  expect(await guide.join()).toBe("ok");

  // As JSON this presence has 1011 characters, above the 1000 allowed.
  expect(await guide.ask("presence", { event: "track", payload: { role: "x".repeat(1000) } })).toBe("error");
  expect(await guide.ask("broadcast", { event: "hello", payload: { text: "你好" } })).toBe("ok");
  const [first, second] = own.map(({ sent }) => sent.at(-1)!);
  expect(first!.payload).toMatchObject({ event: "hello" });
  // toBe compares identity: it holds only when both were sent the same message object, by which
  // writeFrame keeps its frames.
  expect(writeFrame(first!, "2.0.0")).toBe(writeFrame(second!, "2.0.0"));
});

test("an account's messages go out ten a second, after the first fifty; nobody else waits", async () => {
  vi.useFakeTimers();
  const pace = createPace();
  let sent = 0;
  const send = () => pace("greedy").then(() => (sent += 1));
  void Promise.all(Array.from({ length: 100 }, send));
  // Call k gets the slot at k × 100 ms and waits for that less 5000: calls 1 to 50 go at once, 51
  // to 60 within the next second.
  await vi.advanceTimersByTimeAsync(0);
  expect(sent).toBe(50);
  await pace("mei");
  await vi.advanceTimersByTimeAsync(1000);
  expect(sent).toBe(60);
  vi.useRealTimers();
});
