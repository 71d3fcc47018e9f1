import { createClient, type SupabaseClient, type SupabaseClientOptions } from "@supabase/supabase-js";
import { WebSocket } from "ws";
import type { Database } from "./database";
import { StartError } from "./errors";
import type { Settings } from "./settings";

/** The rights of the operator over accounts, for the embedded backend and for a hosted one alike. */
export type Operator = {
  client: SupabaseClient;
  /** The account a token belongs to; null for a wrong or expired one. */
  callerId(token: string): Promise<string | null>;
  isAdmin(userId: string): Promise<boolean>;
  /** Also ends the account's sessions: whoever knew the old password must not stay signed in. */
  setPassword(userId: string, password: string): Promise<void>;
};

function createOperator(client: SupabaseClient, own: Pick<Operator, "setPassword" | "callerId">): Operator {
  return {
    client,
    ...own,
    async isAdmin(userId) {
      const { data, error } = await client
        .from("admins")
        .select("user_id")
        .eq("user_id", userId)
        .maybeSingle();
      if (error) throw new Error(`admins: ${error.code}`);
      return data !== null;
    },
  };
}

/** For every client that runs in Node. */
export const CLIENT_OPTIONS: SupabaseClientOptions<"public"> = {
  auth: { persistSession: false, autoRefreshToken: false, detectSessionInUrl: false },
  // Node 20 has none, and the client wants one even where it never connects.
  realtime: { transport: WebSocket as unknown as typeof globalThis.WebSocket },
};

/** A client of the embedded backend, past the network. */
export function embeddedClient(database: Database, key: string): SupabaseClient {
  return createClient("http://embedded.invalid", key, {
    ...CLIENT_OPTIONS,
    global: { fetch: (input, init) => database.fetch(new Request(input, init)) },
  });
}

export function embeddedOperator(database: Database, secretKey: string): Operator {
  async function setPassword(userId: string, password: string) {
    const changed = await database.sql(
      `with changed as (
         update auth.users
            set encrypted_password = extensions.crypt($2, extensions.gen_salt('bf', 10)), updated_at = now()
          where id = $1 returning id
       ), ended as (
         delete from auth.sessions where user_id in (select id from changed)
       )
       select id from changed`,
      [userId, password],
    );
    if (changed.length === 0) throw new Error("no such account");
  }
  return createOperator(embeddedClient(database, secretKey), { setPassword, callerId: database.callerId });
}

export async function hostedOperator({
  url,
  serviceKey,
}: NonNullable<Settings["hosted"]>): Promise<Operator> {
  const client = createClient(url, serviceKey, CLIENT_OPTIONS);
  await checkRights(client, url);
  return createOperator(client, {
    async callerId(token) {
      const { data, error } = await client.auth.getUser(token);
      // Any other answer says nothing about the token, and must not send a learner back to the sign-in page.
      if (error && ![400, 401, 403].includes(error.status ?? 0)) throw new Error(`auth: ${error.status}`);
      return data.user?.id ?? null;
    },
    async setPassword(userId, password) {
      const { error } = await client.auth.admin.updateUserById(userId, { password });
      if (error) throw new Error(`auth: ${error.status}`);
    },
  });
}

/** With a wrong key every caller would seem signed out. A backend that only doesn't answer now may do so later. */
async function checkRights(client: SupabaseClient, url: string) {
  // Only the operator may call this, and no request has this id.
  const { status } = await client
    .rpc("close_password_reset", {
      p_request_id: "00000000-0000-0000-0000-000000000000",
      p_user_id: null,
      p_actor_user_id: null,
      p_status: "rejected",
    })
    .abortSignal(AbortSignal.timeout(5000));
  if (status === 401 || status === 403) {
    throw new StartError(
      `${url} refuses SUPABASE_SERVICE_KEY. Use the secret key of that project, not the public one.`,
    );
  }
  if (status === 404) {
    throw new StartError(
      `${url} lacks the tables of this application. Run "supabase db push --remote" first.`,
    );
  }
}
