import { isUuid } from "../../src/core/accounts/ids";
import { readAccount } from "../signatures";

type Query = <Row>(text: string, params: unknown[]) => Promise<{ rows: Row[] }>;

/** As the client library writes it; any other question about events goes the usual way. */
const POLL =
  /^\/rest\/v1\/cloud_room_events\?select=\*&room_id=eq\.([^&]*)&seq=gt\.(\d{1,15})&order=seq\.asc&limit=(\d{1,4})$/;

/**
 * Everybody in a cloud room asks every other second what has happened since. The package takes eleven statements for
 * that; here it is one. null: this is another question, or nobody known asks it.
 */
export function createRoomPoll(secret: string, query: Query) {
  return async ({ method, url, headers }: Request): Promise<Response | null> => {
    const { pathname, search } = new URL(url);
    const [, roomId, seq, limit] = (method === "GET" && POLL.exec(pathname + search)) || [];
    const isPlain = !/range|prefer|accept-profile/i.test([...headers.keys()].join());
    const account =
      roomId && isUuid(roomId) && isPlain && readAccount(headers.get("authorization") ?? "", secret);
    if (!account) return null;
    const { rows } = await query<{ events: string }>(
      "select realtime.read_events($1, $2, $3, $4) as events",
      [account, roomId, seq, limit],
    );
    return new Response(rows[0]?.events, {
      headers: { "Content-Type": "application/json; charset=utf-8", "Access-Control-Allow-Origin": "*" },
    });
  };
}
