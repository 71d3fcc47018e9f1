/*
 * Checks what the database function `get_guide_learner_overview` returns to different callers. One
 * test server is started for both tests, so rows that the first one writes are still there in the
 * second. `service`, made with the service key, writes the rows, while `ask` calls the function as
 * the caller being judged.
 */
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, test } from "vitest";
import { type Caller, clientOf, signIn, signUp, signUpGuide } from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let service: SupabaseClient;
let guide: Caller;
let learner: Caller;

beforeAll(async () => {
  server = await startTestServer();
  service = clientOf(server, server.serviceKey);
  guide = await signIn(server, server.accounts.guide);
  learner = await signIn(server, server.accounts.learner);
});
// `server` is still undefined when the start failed; the optional call then keeps the teardown
// from adding an error of its own.
afterAll(() => server?.stop());

const ask = (client: SupabaseClient, today = "2027-03-05") =>
  client.rpc("get_guide_learner_overview", { p_today: today });

test("a guide sees the figures of learners who were bound or named the guide themselves, the newest first", async () => {
  const newer = await signUp(server, "newer");
  const related = await signUp(server, "related");
  const { data: row } = await service.from("therapists").select("id").eq("user_id", guide.id).single();
  await service.from("patient_therapist_relations").insert({ patient_id: related.id, therapist_id: row!.id });
  // The far date puts this learner first in the expected order. The same pair is inserted twice,
  // differing in `access_role`, and must still give a single row.
  const binding = { patient_user_id: newer.id, therapist_user_id: guide.id, updated_at: "2100-01-01" };
  await service.from("therapist_patient_access").insert([binding, { ...binding, access_role: "deputy" }]);
  await service.from("aphasia_training_history").insert([
    { user_id: learner.id, module: "图片命名", date: "2027-03-01T08:00:00Z" },
    { user_id: learner.id, module: "词汇理解", date: "2027-03-04T08:00:00Z" },
  ]);
  const plan = { user_id: learner.id, approval_status: "pending", created_at: "2027-02-27T08:00:00Z" };
  // The approved plan was created later but belongs to the week before, so on 2027-03-05 the
  // pending one has to win.
  await service.from("aphasia_training_plans").insert([
    { ...plan, week_start: "2027-02-27" },
    { ...plan, week_start: "2027-02-20", approval_status: "approved", created_at: "2027-03-01T08:00:00Z" },
  ]);

  const figures = { total_sessions: 2, last_training_date: expect.stringMatching(/^2027-03-04T08:00:00/) };
  const none = { total_sessions: 0, last_training_date: null, plan_status: null };
  expect((await ask(guide.client)).data).toEqual([
    { patient_user_id: newer.id, ...none },
    { patient_user_id: related.id, ...none },
    { patient_user_id: learner.id, ...figures, plan_status: "pending" },
  ]);
  // The week from 2027-02-27 ends with 2027-03-05, so one day later neither plan counts.
  expect((await ask(guide.client, "2027-03-06")).data?.[2].plan_status).toBeNull();
});

test("nobody else is told anything", async () => {
  const family = await signUp(server, "family", "family");
  const admin = await signIn(server, server.accounts.admin);
  const otherGuide = await signUpGuide(server, "otherguide");
  expect((await ask(clientOf(server))).error?.code).toBe("42501");
  for (const { client } of [learner, family, admin, otherGuide]) expect((await ask(client)).data).toEqual([]);

  const setStatus = (status: string) =>
    service.from("therapists").update({ status }).eq("user_id", guide.id).throwOnError();
  // The status is set back before the expectation, so that a failing one cannot leave the guide
  // suspended.
  await setStatus("suspended");
  const whenSuspended = await ask(guide.client);
  await setStatus("active");
  expect(whenSuspended.data).toEqual([]);
});
