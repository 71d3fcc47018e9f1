import { randomUUID } from "node:crypto";
import { type Insert, type Subscription, wants } from "./feed";
import type { Message } from "./frames";

export type Member = {
  /** As the client writes it, `realtime:` and the channel's name. */
  topic: string;
  joinRef: string | null | undefined;
  userId: string;
  sessionId: string;
  expiresAt: number;
  hearsItself: boolean;
  subscriptions: Subscription[];
  presenceKey: string;
  /** What it tells the others about itself. */
  presence: Presence | null;
  send(message: Message): void;
};

type Presence = Record<string, unknown> & { phx_ref: string };

export type Channels = ReturnType<typeof createChannels>;

/** Who is in which channel, and what they hear from each other. */
export function createChannels() {
  const channels = new Map<string, Set<Member>>();
  const membersOf = (topic: string) => [...(channels.get(topic) ?? [])];

  function tell(topic: string, event: string, payload: Record<string, unknown>, except?: Member) {
    const message = { topic, event, payload };
    for (const member of membersOf(topic)) if (member !== except) member.send(message);
  }

  const recordsOf = (topic: string, key: string) =>
    membersOf(topic).flatMap((member) =>
      member.presence && member.presenceKey === key ? [member.presence] : [],
    );

  /**
   * All records of a key go, and then all come. Where some of a key stay, or one replaces another in the same message,
   * the client library loses track of them, and whoever left stays in its list for good.
   */
  function announce(member: Member, presence: Presence | null, except?: Member) {
    const { topic, presenceKey: key } = member;
    const before = recordsOf(topic, key);
    member.presence = presence;
    const after = recordsOf(topic, key);
    if (before.length > 0) {
      tell(topic, "presence_diff", { joins: {}, leaves: { [key]: { metas: before } } }, except);
    }
    if (after.length > 0) {
      tell(topic, "presence_diff", { joins: { [key]: { metas: after } }, leaves: {} }, except);
    }
  }

  return {
    enter(member: Member) {
      const members = channels.get(member.topic) ?? new Set();
      channels.set(member.topic, members.add(member));
    },

    leave(member: Member) {
      announce(member, null, member);
      const members = channels.get(member.topic);
      members?.delete(member);
      if (members?.size === 0) channels.delete(member.topic);
    },

    /** In how many places an account is in a channel. */
    countOf: (topic: string, userId: string) =>
      membersOf(topic).filter((member) => member.userId === userId).length,

    /** What each member tells about itself, by its key. */
    present: (topic: string) =>
      Object.fromEntries(
        membersOf(topic).flatMap(({ presence, presenceKey: key }) =>
          presence ? [[key, { metas: recordsOf(topic, key) }]] : [],
        ),
      ),

    track: (member: Member, record: Record<string, unknown>) =>
      announce(member, { ...record, phx_ref: randomUUID() }),
    untrack: (member: Member) => announce(member, null),

    /** Without a sender it came by an ordinary request, and everybody hears it. */
    broadcast(topic: string, event: unknown, payload: unknown, sender?: Member) {
      const except = sender?.hearsItself ? undefined : sender;
      tell(topic, "broadcast", { type: "broadcast", event, payload }, except);
    },

    async announceInsert({ table, row }: Insert, readers: (userIds: string[]) => Promise<Set<string>>) {
      const interested = [...channels.values()].flatMap((members) =>
        [...members].flatMap((member) => {
          const ids = member.subscriptions.flatMap((wish, index) =>
            wants(wish, table, row) ? [index + 1] : [],
          );
          return ids.length > 0 ? [{ member, ids }] : [];
        }),
      );
      if (interested.length === 0) return;
      const allowed = await readers([...new Set(interested.map(({ member }) => member.userId))]);
      const data = {
        type: "INSERT",
        schema: "public",
        table,
        commit_timestamp: new Date().toISOString(),
        // The row is JSON already; types would only make the client read it once more.
        columns: [],
        record: row,
        errors: null,
      };
      // One message for all who wished for the same in the same channel.
      const messages = new Map<string, Message>();
      for (const { member, ids } of interested) {
        const { topic } = member;
        if (!channels.get(topic)?.has(member) || !allowed.has(member.userId)) continue;
        const key = JSON.stringify([topic, ids]);
        const message = messages.get(key) ?? { topic, event: "postgres_changes", payload: { ids, data } };
        messages.set(key, message);
        member.send(message);
      }
    },
  };
}
