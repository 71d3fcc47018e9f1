import { type AccountService, accountService, isUuid } from "../accounts";
import { type BackendClient, backendClient } from "../config";
import type { TrainingOwner } from "./types";

/** The end of a training in a cloud room: a guide has scored it, and the learner's history lacks these scores. */
export interface MissingRoomResult {
  roomId: string;
  clientEventId: string;
  /** For the history, which takes each once, whichever device brings it. */
  recordId: string;
  /** By the backend's clock. */
  endedAt: string;
  /** The history has the record, with older scores. */
  isFiled: boolean;
}

type RoomResultsDeps = { client: BackendClient; accounts: Pick<AccountService, "hasValidSession"> };

interface MissingResultRow {
  room_id: string;
  client_event_id: string;
  record_id: string;
  ended_at: string;
  is_filed: boolean;
}

/** The question fails without an answer, which says nothing about what is missing. */
export const createRoomResultsQuestion =
  ({ client, accounts }: RoomResultsDeps) =>
  async ({ id }: Pick<TrainingOwner, "id">): Promise<MissingRoomResult[]> => {
    if (!isUuid(id)) return [];
    if (!(await accounts.hasValidSession())) throw new Error("without a session nobody can tell");
    const { data } = await client.rpc("find_missing_room_results", { p_patient_user_id: id }).throwOnError();
    return (data as MissingResultRow[]).map((row) => ({
      roomId: row.room_id,
      clientEventId: row.client_event_id,
      recordId: row.record_id,
      endedAt: row.ended_at,
      isFiled: row.is_filed,
    }));
  };

export const findMissingRoomResults = /* @__PURE__ */ createRoomResultsQuestion({
  client: backendClient,
  accounts: accountService,
});
