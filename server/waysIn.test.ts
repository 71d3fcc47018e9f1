/*
 * Tries, against one running test server, what an account must not be able to do: raise its own
 * role, link itself to others, read through a link that no longer counts, or guess codes and
 * names. Attempts go through the callers' own clients, while the service client sets up rows and
 * looks at what is really stored. The server, its callers and their rows are shared by the tests,
 * so what one test writes is still there for the next.
 */
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, test } from "vitest";
import { type Caller, type CallerName, clientOf, openCallers, signUp, signUpGuide } from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let service: SupabaseClient;
let callers: Record<CallerName, Caller>;

beforeAll(async () => {
  server = await startTestServer();
  service = clientOf(server, server.serviceKey);
  callers = await openCallers(server);
});
// Without the question mark, a start that failed would be followed by a second error here.
afterAll(() => server?.stop());

const roleOf = async (id: string) =>
  (await service.from("profiles").select("user_role").eq("id", id).single()).data?.user_role;

test.each<{ name: string; attempt: (me: Caller) => PromiseLike<{ error: { code?: string } | null }> }>([
  {
    name: "changing the own role",
    attempt: ({ id, client }) => client.from("profiles").update({ user_role: "admin" }).eq("id", id),
  },
  {
    name: "saving the own profile again with another role",
    attempt: ({ id, client }) =>
      client.from("profiles").upsert({ id, username: "stranger", user_role: "admin" }),
  },
  {
    name: "writing the own name into the administrators",
    attempt: ({ id, client }) => client.from("admins").upsert({ user_id: id }),
  },
  {
    name: "writing the own name into the guides",
    attempt: ({ id, client }) => client.from("therapists").upsert({ user_id: id }, { onConflict: "user_id" }),
  },
  {
    name: "calling the operator's function",
    attempt: ({ id, client }) => client.rpc("set_account_role", { p_user_id: id, p_role: "admin" }),
  },
  {
    name: "linking oneself to a learner as family",
    attempt: ({ id, client }) =>
      client.from("family_members").insert({ user_id: id, patient_id: callers.learner.id }),
  },
  {
    name: "relating another learner to a guide",
    attempt: ({ client }) =>
      client
        .from("patient_therapist_relations")
        .insert({ patient_id: callers.learner.id, therapist_id: callers.guide.id }),
  },
  {
    name: "taking over another account's security code",
    attempt: ({ client }) =>
      client.from("profiles").upsert({ id: callers.learner.id, username: "x", id_number: "stolen1234" }),
  },
  {
    name: "moving the own training into another's history",
    attempt: async ({ id, client }) => {
      const mine = { user_id: id, module: "命名" };
      const { data } = await client.from("aphasia_training_history").insert(mine).select().single();
      // The spread data holds the id of the row just written, so the upsert lands on that row and
      // asks to change its owner, instead of adding a new one.
      return client
        .from("aphasia_training_history")
        .upsert({ ...data, user_id: callers.learner.id }, { onConflict: "id" });
    },
  },
])("$name", async ({ attempt }) => {
  const { error } = await attempt(callers.stranger);
  // PostgreSQL's code for insufficient privilege: an attempt that failed for another reason, such
  // as a broken constraint, would not pass.
  expect(error?.code).toBe("42501");
  // Read back with the service client, since an error alone does not show that nothing was stored.
  expect(await roleOf(callers.stranger.id)).toBe("patient");
  const admins = await service.from("admins").select("user_id");
  expect(admins.data).toEqual([{ user_id: callers.admin.id }]);
});

test("what the server keeps for itself has no address", async () => {
  const { client } = callers.stranger;
  const asLearner = { p_user: callers.learner.id, p_table: "public.profiles", p_id: callers.learner.id };
  const attempts = [
    client.schema("realtime").rpc("may_read", asLearner),
    client.schema("private").rpc("guided_learners"),
    client.schema("auth").from("users").select(),
  ];
  // PostgREST's answer for a schema it does not expose, so the request ends before any right to
  // the table or function is weighed.
  for (const { error } of await Promise.all(attempts)) expect(error?.code).toBe("PGRST106");
});

test("sign-up data gives no role", async () => {
  const client = clientOf(server);
  const { data } = await client.auth.signUp({
    email: "sly@accounts.example",
    password: "sly-secret",
    options: { data: { username: "sly", user_role: "admin", role: "service_role" } },
  });
  const { error } = await client
    .from("profiles")
    .insert({ id: data.user!.id, username: "sly", user_role: "admin" });
  expect(error?.code).toBe("42501");
  expect((await client.from("password_reset_requests").select()).data).toEqual([]);
});

test("a removed link opens nothing", async () => {
  const relative = await signUp(server, "former", "family");
  const link = { user_id: relative.id, patient_id: callers.learner.id };
  await service.from("family_members").insert({ ...link, status: "removed" });
  const formerGuide = await signUpGuide(server, "formerguide");
  await service
    .from("patient_therapist_relations")
    .insert({ patient_id: callers.learner.id, therapist_id: formerGuide.id, status: "removed" });
  // With this record and the two links above in place, an empty answer below means hidden, not
  // absent.
  await service.from("medical_records").insert({ user_id: callers.learner.id });

  for (const { client } of [relative, formerGuide]) {
    for (const table of ["medical_records", "family_members", "patient_therapist_relations"]) {
      // On an error data would be null, so an empty list also shows that the query itself went
      // through.
      expect((await client.from(table).select()).data, table).toEqual([]);
    }
    expect((await client.from("profiles").select().eq("id", callers.learner.id)).data).toEqual([]);
  }
});

test("a guide who was suspended loses the learners", async () => {
  const guide = await signUpGuide(server, "suspended");
  await service
    .from("patient_therapist_relations")
    .insert({ patient_id: callers.stranger.id, therapist_id: guide.id });
  const sees = async () =>
    (await guide.client.from("profiles").select().eq("id", callers.stranger.id)).data?.length;
  // The link has to work first, or the 0 below would prove nothing.
  expect(await sees()).toBe(1);
  await service.from("therapists").update({ status: "suspended" }).eq("user_id", guide.id);
  expect(await sees()).toBe(0);
});

test("codes and names cannot be guessed by pattern or listed", async () => {
  const { client } = callers.anonymous;
  // A code has to exist, so that a pattern would have something to match.
  await callers.learner.client.rpc("create_family_registration_code", {
    p_patient_user_id: callers.learner.id,
  });
  // In LIKE, % stands for any text and _ for one character.
  for (const guess of ["%", "", "____________", "*"]) {
    expect((await client.rpc("check_family_registration_code", { p_code: guess })).data).toEqual([]);
    expect((await client.rpc("username_exists", { p_username: guess })).data).toBe(false);
  }
});

test("callers at the same moment never see through each other's eyes", async () => {
  const names = ["learner", "stranger", "anonymous", "admin"] as const;
  await service.from("aphasia_training_history").insert({ user_id: callers.learner.id, module: "命名" });
  const answers = await Promise.all(
    Array.from({ length: 40 }, async (_, index) => {
      // Forty requests go round the four callers: 0 is the learner, 1 the stranger, 4 the learner
      // again, so different rights are in flight side by side.
      const name = names[index % names.length]!;
      const { data } = await callers[name].client.from("aphasia_training_history").select("user_id");
      return { name, owners: new Set(data?.map((row) => row.user_id)) };
    }),
  );
  for (const { name, owners } of answers) {
    // Asks for the learner's id alone, because the stranger may have rows of its own from an
    // attempt above.
    expect(owners.has(callers.learner.id), name).toBe(name === "learner" || name === "admin");
  }
});
