import { type AccountService, accountService } from "../accounts";
import { type BackendClient, backendClient, type DeviceStore, getDeviceStore } from "../config";
import { createOutbox } from "./outbox";

const TABLE = "cloud_room_events";

/** What a guide has given for a group, as the backend stores it. */
export interface RoomScoreRow {
  room_id: string;
  client_event_id: string;
  sender_id: string;
  payload: Record<string, unknown> | null;
}

interface RoomScoresDeps {
  client: BackendClient;
  store: DeviceStore;
  accounts: Pick<AccountService, "getCurrentUser" | "hasValidSession">;
}

/** A room sends its scores itself. Those that it couldn't before the page went away are sent from here. */
export function createRoomScores({ client, store, accounts }: RoomScoresDeps) {
  const outbox = createOutbox<{ id: string; user_id: string; row: RoomScoreRow }>(
    store,
    "aphasia_unsent_room_scores",
  );
  const forgetRoomScore = (eventId: string): void => outbox.remove(({ id }) => id === eventId);

  /** The guide may have gone on at another device, and scored the group there. */
  async function isScoredSince({ room_id, payload }: RoomScoreRow): Promise<boolean> {
    const { data } = await client
      .from(TABLE)
      .select("id")
      .eq("room_id", room_id)
      .eq("event_type", "therapist.score")
      .eq("payload->>startedAt", String(payload?.startedAt))
      .eq("payload->>groupIndex", String(payload?.groupIndex))
      .gt("payload->>submittedAt", String(payload?.submittedAt))
      .limit(1)
      .throwOnError();
    return data.length > 0;
  }

  return {
    keepRoomScore: (row: RoomScoreRow): void =>
      outbox.add([{ id: row.client_event_id, user_id: row.sender_id, row }], () => false),
    forgetRoomScore,
    async sendUnsentRoomScores(): Promise<void> {
      const waiting = outbox.rowsOf(accounts.getCurrentUser()?.id ?? "");
      if (waiting.length === 0 || !(await accounts.hasValidSession())) return;
      for (const { id, row } of waiting) {
        const { error } = (await isScoredSince(row)) ? { error: null } : await client.from(TABLE).insert(row);
        // Without a code it never arrived; whatever the backend refuses, it refuses for good.
        if (!error || error.code) forgetRoomScore(id);
      }
    },
  };
}

export const { keepRoomScore, forgetRoomScore, sendUnsentRoomScores } = /* @__PURE__ */ createRoomScores({
  client: backendClient,
  store: getDeviceStore(),
  accounts: accountService,
});
