/*
 * Gives tests the people who call a test server, each with an id and a Supabase client of their
 * own. A client keeps the session of whoever signed in or up through it, so no two callers may
 * share one. What an ordinary account can't be expected to do, such as linking a relative or
 * handing out a role, goes through a separate client with the service key.
 */
import { randomUUID } from "node:crypto";
import { createClient, type SupabaseClient } from "@supabase/supabase-js";
import { CLIENT_OPTIONS } from "./operator";
import type { TestServer } from "./testing";

export type Caller = { id: string; client: SupabaseClient };

export function clientOf(server: TestServer, key = server.publicKey): SupabaseClient {
  return createClient(server.origin, key, CLIENT_OPTIONS);
}

export async function signIn(server: TestServer, account: { username: string; password: string }) {
  const client = clientOf(server);
  const email = `${account.username}@accounts.example`;
  const { data, error } = await client.auth.signInWithPassword({ email, password: account.password });
  if (error) throw error;
  return { id: data.user.id, client };
}

/** A new account with its profile, as the sign-up form makes it. */
export async function signUp(
  server: TestServer,
  name: string,
  role = "patient",
  username = name,
): Promise<Caller> {
  // Email and password are made from `name`, while `username` only goes into the profile. Where
  // the two differ, `signIn` has to be given the name. The profile is saved by the same client,
  // and so in the session of the new account.
  const client = clientOf(server);
  const { data, error } = await client.auth.signUp({
    email: `${name}@accounts.example`,
    password: `${name}-secret`,
  });
  if (error) throw error;
  const id = data.user!.id;
  const profile = { id, username, name, user_role: role, id_number: `code${name}` };
  const saved = await client.from("profiles").upsert(profile);
  if (saved.error) throw saved.error;
  return { id, client };
}

export const CALLERS = ["anonymous", "learner", "family", "guide", "admin", "stranger"] as const;
export type CallerName = (typeof CALLERS)[number];

/** Everybody who may call: the learner with a relative and a guide, and a learner whom they don't know. */
export async function openCallers(server: TestServer): Promise<Record<CallerName, Caller>> {
  const { accounts, serviceKey } = server;
  // The anonymous caller has no session, and its random id belongs to no account.
  const callers = {
    anonymous: { id: randomUUID(), client: clientOf(server) },
    learner: await signIn(server, accounts.learner),
    family: await signUp(server, "family", "family"),
    guide: await signIn(server, accounts.guide),
    admin: await signIn(server, accounts.admin),
    stranger: await signUp(server, "stranger"),
  };
  await clientOf(server, serviceKey)
    .from("family_members")
    .insert({ user_id: callers.family.id, patient_id: callers.learner.id });
  return callers;
}

/** A guide who has no learner yet. */
export async function signUpGuide(server: TestServer, name: string): Promise<Caller> {
  // Signs up with the default role first; the role of a guide is then set with the service key.
  // `throwOnError` makes a refused change fail here and not later in a test.
  const guide = await signUp(server, name);
  await clientOf(server, server.serviceKey)
    .rpc("set_account_role", { p_user_id: guide.id, p_role: "therapist" })
    .throwOnError();
  return guide;
}

/** As in the access center. Without a guide's id nobody guides the learner any more. */
export const bindGuide = ({ client }: Caller, learnerId: string, guideId: string | null) =>
  client.rpc("admin_set_patient_app_therapist", {
    p_patient_user_id: learnerId,
    p_app_id: "aphasia",
    p_therapist_user_id: guideId,
  });

export async function tokenOf({ client }: Caller): Promise<string> {
  return (await client.auth.getSession()).data.session!.access_token;
}

/**
 * A string is sent as it is, so a test can also send a body that isn't JSON. The answer must be
 * JSON whatever its status, or this throws.
 */
export async function postJson(url: string, body: unknown, token?: string) {
  const response = await fetch(url, {
    method: "POST",
    headers: { "Content-Type": "application/json", ...(token && { Authorization: `Bearer ${token}` }) },
    body: typeof body === "string" ? body : JSON.stringify(body),
  });
  return { status: response.status, body: await response.json() };
}
