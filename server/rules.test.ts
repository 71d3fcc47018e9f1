/*
 * Tries to read, insert, update and delete rows as each kind of caller and compares what succeeded
 * with the rights written down per table. A client with the service key prepares the row, looks at
 * what the caller really changed and tidies up afterwards. The setup opens the callers and makes a
 * room first; the cases hold functions that build rows, because these ids exist only from then on.
 * The remaining tests ask the database's own catalogue about row rules and about who may execute
 * which function.
 */
import { randomUUID } from "node:crypto";
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, test } from "vitest";
import { CALLERS, type Caller, type CallerName, clientOf, openCallers } from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let service: SupabaseClient;
let callers: Record<CallerName, Caller>;
/**
 * The id of the guide's row in therapists, not the user id in callers.guide.id. Some tables refer
 * to the guide by the one, some by the other.
 */
let guideRowId: string;
let roomId: string;

beforeAll(async () => {
  server = await startTestServer();
  service = clientOf(server, server.serviceKey);
  callers = await openCallers(server);
  const row = await service.from("therapists").select("id").eq("user_id", callers.guide.id).single();
  guideRowId = row.data!.id;
  const people = { patient_id: callers.learner.id, therapist_id: callers.guide.id };
  const room = await service.from("cloud_rooms").insert(people).select("id").single();
  roomId = room.data!.id;
});
afterAll(() => server?.stop());

type Rights = Record<CallerName, string>;
type Case = {
  table: string;
  /** A row about the learner, and the column that finds it. */
  row: () => Record<string, unknown>;
  key?: string;
  /**
   * Has to differ from what row() gives, since an update counts only when the row is found with
   * these values afterwards.
   */
  patch: Record<string, unknown>;
  /** r read, i insert, u update, d delete. */
  may: Partial<Rights>;
};

/**
 * Gives back a function, so the learner's id is read when a test runs; callers is still undefined
 * while CASES is being built. Each call draws a new id, so a second row does not clash with the
 * first on it.
 */
const ofLearner = (more: Record<string, unknown>) => () => ({
  id: randomUUID(),
  user_id: callers.learner.id,
  ...more,
});

/**
 * The letters in may keep the order r, i, u, d, because the strings are compared whole. A caller
 * left out is expected to have no right at all.
 */
const CASES: Case[] = [
  {
    table: "profiles",
    row: () => ({ id: callers.learner.id, username: "learner01" }),
    patch: { name: "新名字" },
    may: { learner: "riu", family: "r", guide: "r", admin: "r" },
  },
  {
    table: "account_codes",
    row: () => ({ user_id: callers.learner.id, id_number: "guessed123" }),
    key: "user_id",
    patch: { id_number: "stolen1234" },
    may: { learner: "r" },
  },
  {
    table: "therapists",
    row: () => ({ user_id: callers.guide.id, name: "指导者" }),
    key: "user_id",
    patch: { status: "suspended" },
    may: { learner: "r", family: "r", guide: "r", admin: "r", stranger: "r" },
  },
  {
    table: "admins",
    row: () => ({ user_id: callers.admin.id }),
    key: "user_id",
    patch: { name: "别人" },
    may: { admin: "r" },
  },
  {
    table: "family_members",
    row: () => ({ user_id: callers.family.id, patient_id: callers.learner.id }),
    key: "user_id",
    patch: { patient_id: "00000000-0000-4000-8000-000000000000" },
    may: { learner: "r", family: "r", admin: "r" },
  },
  {
    table: "patient_therapist_relations",
    row: () => ({ patient_id: callers.learner.id, therapist_id: guideRowId }),
    key: "patient_id",
    patch: { status: "removed" },
    may: { learner: "ri", guide: "r", admin: "r" },
  },
  {
    table: "therapist_patient_access",
    row: () => ({ patient_user_id: callers.learner.id, therapist_user_id: callers.guide.id }),
    key: "patient_user_id",
    patch: { app_id: "other" },
    may: { learner: "r", guide: "r", admin: "r" },
  },
  {
    table: "registration_codes",
    // A new code at each call keeps the caller's insert from clashing with the row made before it.
    // A clash would count as a right, and here nobody has one.
    row: () => ({ id: randomUUID(), code: randomCode(), patient_user_id: callers.learner.id }),
    patch: { status: "revoked" },
    may: {},
  },
  {
    table: "password_reset_requests",
    row: ofLearner({ status: "rejected" }),
    patch: { status: "approved" },
    may: { admin: "r" },
  },
  {
    table: "access_audit_logs",
    row: () => ({ id: randomUUID(), target_user_id: callers.learner.id, action: "account_role.set" }),
    patch: { action: "other" },
    may: { admin: "r" },
  },
  {
    table: "medical_records",
    row: ofLearner({ diagnosis: "失语" }),
    patch: { diagnosis: "改" },
    may: { learner: "rid", family: "rid", guide: "r", admin: "r" },
  },
  {
    table: "aphasia_assessment_records",
    row: ofLearner({ content: "说了三个词", date: "2027-01-01" }),
    patch: { content: "改" },
    may: { learner: "riud", family: "rid", guide: "r", admin: "r" },
  },
  {
    table: "aphasia_training_history",
    row: ofLearner({ module: "命名", accuracy: 80.5 }),
    patch: { accuracy: 100 },
    may: { learner: "rid", family: "r", guide: "r", admin: "r" },
  },
  {
    table: "aphasia_speech_records",
    row: () => ({ id: randomUUID(), patient_id: callers.learner.id, asr_transcript: "杯子" }),
    patch: { asr_transcript: "改" },
    may: { learner: "riu", admin: "riu" },
  },
  {
    table: "ai_generated_content",
    // This table has two cases, because the rights hang on the row's status: approved content is
    // read by the five callers named, pending content by the admin alone.
    row: () => ({ id: randomUUID(), module: "reading", level: 1, content: {}, status: "approved" }),
    patch: { reviewer_note: "好" },
    may: { learner: "r", family: "r", guide: "r", admin: "riud", stranger: "r" },
  },
  {
    table: "ai_generated_content",
    row: () => ({ id: randomUUID(), module: "reading", level: 1, content: {}, status: "pending" }),
    patch: { status: "approved" },
    may: { admin: "riud" },
  },
  {
    table: "aphasia_training_plans",
    row: ofLearner({ week_start: "2027-01-04" }),
    patch: { therapist_notes: "好" },
    may: { learner: "riud", guide: "riud", admin: "r" },
  },
  {
    table: "user_legal_consents",
    row: ofLearner({
      source_app: "aphasia",
      document_key: "terms",
      document_version: "1",
      acceptance_method: "checkbox",
      accepted_at: "2027-01-01T00:00:00Z",
    }),
    patch: { page_url: "/x" },
    may: { learner: "riu", admin: "r" },
  },
  {
    table: "cloud_rooms",
    row: () => ({ id: randomUUID(), patient_id: callers.learner.id, therapist_id: callers.guide.id }),
    patch: { status: "active" },
    may: { learner: "r", guide: "riu" },
  },
  {
    table: "cloud_room_events",
    // Together with the next case this shows that the right to insert follows the sender: the
    // learner adds events sent as the patient, the guide those sent as the therapist, and each may
    // read the other's.
    row: () => roomEvent({ sender_id: callers.learner.id, sender_role: "patient" }),
    patch: { payload: { text: "改" } },
    may: { learner: "ri", guide: "r" },
  },
  {
    table: "cloud_room_events",
    row: () => roomEvent({ sender_id: callers.guide.id, sender_role: "therapist" }),
    patch: { payload: { text: "改" } },
    may: { learner: "r", guide: "ri" },
  },
  {
    table: "cloud_audio_index",
    row: () => ({
      id: randomUUID(),
      room_id: roomId,
      patient_id: callers.learner.id,
      uploaded_by: callers.learner.id,
      app_id: "aphasia",
      module_or_game_id: "NamingTraining",
      storage_path: `aphasia/${roomId}/${callers.learner.id}/NamingTraining/2027-01-04/1.webm`,
      mime_type: "audio/webm",
    }),
    patch: { duration_ms: 1 },
    may: { learner: "ri", guide: "r" },
  },
];

const roomEvent = (sender: Record<string, unknown>) => ({
  id: randomUUID(),
  room_id: roomId,
  client_event_id: `client-event-${randomUUID()}`,
  event_type: "chat.message",
  payload: { text: "你好" },
  ...sender,
});

/**
 * A UUID without its dashes has 32 hexadecimal digits, of which the first 12 remain: one that
 * begins 3f2b9c1e-7a4d gives 3F2B9C1E7A4D.
 */
const randomCode = () => randomUUID().replaceAll("-", "").slice(0, 12).toUpperCase();

/** Tries all four on a row that exists. A clash with another row proves the right: the rules are asked first. */
async function rightsOf({ client }: Caller, { table, row, key = "id", patch }: Case): Promise<string> {
  const existing = row();
  // 23505 is Postgres's code for a unique violation: such a row is there already. Another error
  // means that the case itself does not fit the table, so it ends the test.
  const made = await service.from(table).insert(existing);
  if (made.error && made.error.code !== "23505") throw made.error;
  const find = existing[key];
  const before = await service.from(table).select("*").eq(key, find).single();

  const read = await client.from(table).select("*").eq(key, find);
  const insert = await client.from(table).insert(row());
  const update = await client.from(table).update(patch).eq(key, find);
  // An update that the row rules filter out touches no row and reports no error. So the service
  // client looks for the row with the patched values instead of relying on the answer.
  const changed = await service
    .from(table)
    .select("*")
    .match({ [key]: find, ...patch });
  // Last of the four, since the read and the update need the row. Its answer is ignored; what
  // counts is whether the service client still finds the row.
  await client.from(table).delete().eq(key, find);
  const left = await service.from(table).select("*").eq(key, find);

  if (made.error) await service.from(table).update(before.data).eq(key, find);
  else await service.from(table).delete().eq(key, find);
  // 42501 is Postgres's refusal for lack of rights. Another code, such as one for an unknown
  // column, would pass for a refusal in the result, so it fails here with the table's name.
  for (const { error } of [read, insert, update]) {
    if (error) expect(["42501", "23505"], `${table}: ${error.message}`).toContain(error.code);
  }
  // A caller who reads the row and whose insert clashes, but whose update and delete leave the row
  // as it was, gets "ri".
  return [
    read.data?.length ? "r" : "",
    !insert.error || insert.error.code === "23505" ? "i" : "",
    changed.data?.length ? "u" : "",
    left.data?.length ? "" : "d",
  ].join("");
}

test.each(CASES)("who may do what in $table", async (entry) => {
  const found = {} as Rights;
  // One after another, because the callers may work on the same row and would disturb each other.
  for (const name of CALLERS) found[name] = await rightsOf(callers[name], entry);
  expect(found).toEqual({ ...Object.fromEntries(CALLERS.map((name) => [name, ""])), ...entry.may });
});

test("every table has row rules and a row in this test", async () => {
  const tables = await server.sql(
    "select relname as name, relrowsecurity as guarded from pg_class where relnamespace = 'public'::regnamespace and relkind = 'r'",
  );
  const known = CASES.map(({ table }) => table);
  expect(
    (tables as { name: string; guarded: boolean }[]).filter((t) => !t.guarded || !known.includes(t.name)),
  ).toEqual([]);
});

test("each function answers only those it is for, with a search path that no caller can bend", async () => {
  const mayCall = async (role: string) => {
    // This also counts rights that a role gets through PUBLIC, which Postgres grants on new
    // functions by default. A function that was never restricted therefore shows up in the list
    // for anon.
    const rows = await server.sql(
      "select proname as name from pg_proc where pronamespace = 'public'::regnamespace and has_function_privilege($1, oid, 'execute') order by 1",
      [role],
    );
    return (rows as { name: string }[]).map(({ name }) => name);
  };
  // In alphabetical order like the query's result, since the arrays are compared position by
  // position.
  const everybody = [
    "check_family_registration_code",
    "find_guide_by_employee_id",
    "submit_password_reset_request",
    "username_exists",
  ];
  expect(await mayCall("anon")).toEqual(everybody);
  for (const name of ["close_password_reset", "reopen_password_reset", "set_account_role"]) {
    expect(await mayCall("authenticated")).not.toContain(name);
    expect(await mayCall("service_role")).toContain(name);
  }
  // Picks functions that run with their owner's rights and lack exactly this search_path setting.
  // A function without settings has a null proconfig; without coalesce the condition would be null
  // and the query would pass over it.
  const bendable = await server.sql(
    `select proname from pg_proc where pronamespace in ('public'::regnamespace, 'private'::regnamespace)
      and prosecdef and not coalesce(proconfig @> array['search_path=""'], false)`,
  );
  expect(bendable).toEqual([]);
});
