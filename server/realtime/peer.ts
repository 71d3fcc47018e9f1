import { randomUUID } from "node:crypto";
import { Refusal } from "../reply";
import type { Channels, Member } from "./channels";
import { isOffered, type Subscription } from "./feed";
import { isObject, type Message } from "./frames";

export type Account = Pick<Member, "userId" | "sessionId" | "expiresAt">;

/** Who a token belongs to, when that account may listen and speak in a channel; else null. */
export type Admit = (token: unknown, topic: string) => Promise<Account | null>;

const MOST_CHANNELS = 100;
/** Of one account in one channel: its devices and tabs, and connections that broke and aren't given up yet. */
const MOST_PLACES = 20;
/** In characters: who somebody is, and since when they are there. Everybody gets it with each change. */
const LONGEST_PRESENCE = 1000;
export const REFUSED = "Unauthorized: this account has no part in this channel";

/** One connected client. Its messages are handled one after the other. */
export function createPeer(
  channels: Channels,
  { admit, pace }: { admit: Admit; pace: (userId: string) => Promise<void> },
  send: (message: Message) => void,
) {
  const joined = new Map<string, Member>();

  function leave(member: Member | undefined) {
    if (!member) return;
    joined.delete(member.topic);
    channels.leave(member);
  }

  /** The client joins again by itself, with the token it has by then. */
  function expel(member: Member) {
    leave(member);
    const { topic, joinRef } = member;
    send({ topic, joinRef, event: "phx_error", payload: { reason: REFUSED } });
  }

  async function join({ topic, joinRef, payload }: Message) {
    leave(joined.get(topic));
    const config = readConfig(payload.config);
    if (!config.private) throw new Refusal(403, "Only private channels are offered here");
    if (joined.size >= MOST_CHANNELS) throw new Refusal(429, "Too many channels");
    if (!config.subscriptions.every(isOffered)) throw new Refusal(400, "This feed is not offered here");
    const account = await admit(payload.access_token, topic);
    if (!account) throw new Refusal(403, REFUSED);
    if (channels.countOf(topic, account.userId) >= MOST_PLACES)
      throw new Refusal(429, "Too many connections");

    const { subscriptions, hearsItself, presenceKey } = config;
    const member = {
      topic,
      joinRef,
      ...account,
      subscriptions,
      hearsItself,
      presenceKey,
      presence: null,
      send,
    };
    joined.set(topic, member);
    channels.enter(member);
    return { postgres_changes: subscriptions.map((wish, index) => ({ ...wish, id: index + 1 })) };
  }

  const HANDLERS: Record<string, (member: Member, payload: Record<string, unknown>) => unknown> = {
    async access_token(member, { access_token }) {
      const account = await admit(access_token, member.topic);
      if (account) Object.assign(member, account);
      else expel(member);
    },
    async broadcast(member, { event, payload }) {
      await pace(member.userId);
      channels.broadcast(member.topic, event, payload, member);
    },
    async presence(member, { event, payload }) {
      if (JSON.stringify(payload ?? {}).length > LONGEST_PRESENCE) throw new Refusal(413, "Too long");
      await pace(member.userId);
      if (event === "track") channels.track(member, isObject(payload) ? payload : {});
      if (event === "untrack") channels.untrack(member);
    },
  };

  async function answer(message: Message): Promise<object> {
    const { topic, event, payload } = message;
    if (event === "heartbeat") return {};
    if (event === "phx_join") return join(message);
    const member = joined.get(topic);
    if (event === "phx_leave") {
      // Also for who is out already: a client that is refused this keeps the channel, half closed.
      leave(member);
      return {};
    }
    if (!member) throw new Refusal(400, "unmatched topic");
    if (Object.hasOwn(HANDLERS, event)) await HANDLERS[event]!(member, payload);
    return {};
  }

  return {
    async receive(message: Message) {
      const { topic, ref, joinRef } = message;
      const reply = (status: "ok" | "error", response: object) =>
        send({ topic, ref, joinRef, event: "phx_reply", payload: { status, response } });
      try {
        reply("ok", await answer(message));
      } catch (error) {
        if (!(error instanceof Refusal)) console.error(`[server] realtime: ${(error as Error).message}`);
        reply("error", { reason: error instanceof Refusal ? error.message : "The server cannot answer now" });
        return;
      }
      if (message.event === "phx_join") {
        // The list before a cut goes first, or the client library mixes it with the new one.
        for (const payload of [{}, channels.present(topic)]) {
          send({ topic, joinRef, event: "presence_state", payload });
        }
      }
    },
    /** Some session or right has ended, perhaps one that this client is in a channel by. */
    async review(isAdmitted: (account: Account, topic: string) => Promise<boolean>) {
      for (const member of [...joined.values()]) {
        // Whoever cannot be asked about now is asked when the client joins again.
        const mayStay = await isAdmitted(member, member.topic).catch(() => false);
        if (!mayStay && joined.get(member.topic) === member) expel(member);
      }
    },
    expire(now: number) {
      for (const member of [...joined.values()]) if (member.expiresAt <= now) expel(member);
    },
    leaveAll() {
      for (const member of [...joined.values()]) leave(member);
    },
  };
}

function readConfig(value: unknown) {
  const config = isObject(value) ? value : {};
  const { broadcast, presence, postgres_changes: wishes } = config;
  return {
    private: config.private === true,
    hearsItself: isObject(broadcast) && broadcast.self === true,
    presenceKey: (isObject(presence) && typeof presence.key === "string" && presence.key) || randomUUID(),
    subscriptions: (Array.isArray(wishes) ? wishes : []).map((wish) => ({ ...wish }) as Subscription),
  };
}
