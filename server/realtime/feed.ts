import type { Database } from "../database";

/** The tables whose new rows are announced; see the publication in the migrations. */
const TABLES = ["cloud_room_events"] as const;
type Table = (typeof TABLES)[number];

/** What a client wants to hear of, in its own words: it compares them with the answer. */
export type Subscription = { event: string; schema: string; table?: string; filter?: string };

type Row = Record<string, unknown>;

/** `column=eq.value`, the one form that is used here. */
const FILTER = /^(\w+)=eq\.(.*)$/s;

export const isOffered = ({ event, schema, table, filter }: Subscription): boolean =>
  (event === "INSERT" || event === "*") &&
  schema === "public" &&
  TABLES.some((name) => name === table) &&
  (!filter || FILTER.test(filter));

export function wants({ table, filter }: Subscription, of: Table, row: Row): boolean {
  const [, column, value] = FILTER.exec(filter ?? "") ?? [];
  return table === of && (column === undefined || String(row[column]) === value);
}

/** Clients read a longer row by themselves, as they do with all that they missed. */
const LONGEST_ROW = 64_000;

export type Insert = { table: Table; row: Row };

/** Hands over each new row with the question which of some accounts may read it. */
export async function followInserts(
  database: Database,
  onInsert: (insert: Insert, readers: (userIds: string[]) => Promise<Set<string>>) => Promise<void>,
) {
  for (const table of TABLES) {
    await database.listen(table, async (id) => {
      try {
        const [found] = await database.sql<{ row: Row }>(
          `select row from (select to_jsonb(t) as row from public.${table} t where id = $1) found
            where length(row::text) <= $2`,
          [id, LONGEST_ROW],
        );
        if (!found) return;
        await onInsert({ table, row: found.row }, async (userIds) => {
          const readers = await database.sql<{ id: string }>(
            "select id from unnest($1::uuid[]) id where realtime.may_read(id, $2, $3)",
            [userIds, `public.${table}`, id],
          );
          return new Set(readers.map((reader) => reader.id));
        });
      } catch (error) {
        // Clients read what they missed by themselves.
        console.error(`[server] A row of ${table} was not announced: ${(error as Error).message}`);
      }
    });
  }
}
