/*
 * Calls the database's functions and tables through the server as an administrator, a guide, a
 * learner, a signed-out visitor and the service key, and checks what each may do and what is
 * stored afterwards. All tests share one server and its accounts, and run in the order they stand.
 * A test that suspends or unbinds the shared guide therefore puts that back at its end, while
 * accounts it signs up simply stay, each under a name of its own.
 */
import { randomUUID } from "node:crypto";
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, expect, test } from "vitest";
import { bindGuide, type Caller, clientOf, signIn, signUp, signUpGuide } from "./testClients";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let service: SupabaseClient;
let anonymous: SupabaseClient;
let admin: Caller;
let guide: Caller;
let learner: Caller;

beforeAll(async () => {
  server = await startTestServer();
  service = clientOf(server, server.serviceKey);
  anonymous = clientOf(server);
  admin = await signIn(server, server.accounts.admin);
  guide = await signIn(server, server.accounts.guide);
  learner = await signIn(server, server.accounts.learner);
});
afterAll(() => server?.stop());

/**
 * The caller names their own account as the learner here, and as the family member in useCode
 * below.
 */
const createCode = ({ id, client }: Caller) =>
  client.rpc("create_family_registration_code", { p_patient_user_id: id });
const useCode = ({ id, client }: Caller, code: string) =>
  client.rpc("consume_family_registration_code", { p_code: code, p_family_user_id: id });

test("a guide is found by the whole employee number, in any case, and only while active", async () => {
  const find = async (id: string) =>
    (await anonymous.rpc("find_guide_by_employee_id", { p_employee_id: id })).data;
  // A guide has two ids: that of the row in therapists, and that of the account. Later tests hand
  // in either and check which one is stored.
  expect(await find("TH001")).toEqual([{ id: expect.any(String), user_id: guide.id, name: "指导者" }]);
  expect(await find(" th001 ")).toEqual(await find("TH001"));
  expect(await find("TH00")).toEqual([]);
  expect(await find("")).toEqual([]);
  // The service key changes the row directly. It is set back below, since later tests need this
  // guide active.
  await service.from("therapists").update({ status: "suspended" }).eq("user_id", guide.id);
  expect(await find("TH001")).toEqual([]);
  await service.from("therapists").update({ status: "active" }).eq("user_id", guide.id);
});

test("a family code: one at a time, used once, two family accounts at most", async () => {
  const first = await signUp(server, "family1", "family");
  const second = await signUp(server, "family2", "family");
  const third = await signUp(server, "family3", "family");

  // Both calls run at once, and only one unused code may exist. Which of them wins is open, so the
  // outcomes are sorted here and the code is picked from whichever has no error.
  const codes = await Promise.all([createCode(learner), createCode(learner)]);
  expect(codes.map(({ error }) => error?.message ?? "made").sort()).toEqual([
    "made",
    "unused family code limit reached",
  ]);
  const [made] = codes.find(({ error }) => !error)!.data;
  expect(made).toMatchObject({
    code: expect.stringMatching(/^[0-9A-Z]{10,}$/),
    status: "active",
    patient_user_id: learner.id,
    active_family_count: 0,
    unused_family_code_count: 1,
    max_family_count: 2,
  });
  const asTyped = ` ${made.code.toLowerCase()} `;
  expect((await anonymous.rpc("check_family_registration_code", { p_code: asTyped })).data).toMatchObject([
    { code: made.code, status: "active", patient_user_id: learner.id },
  ]);

  // Learners can't use a code for themselves, not even their own: 42501 is PostgreSQL's code for a
  // missing privilege. The refusal leaves the code unused, or the first family account could not
  // bind with it below.
  expect((await useCode(learner, made.code)).error?.code).toBe("42501");
  expect((await useCode(first, "0000000000")).error?.message).toBe("family registration code not found");
  expect((await useCode(first, asTyped)).data).toEqual([
    { patient_user_id: learner.id, family_user_id: first.id },
  ]);
  expect((await useCode(second, made.code)).error?.message).toBe("family registration code already used");

  // The first code is used and one of two places is taken, so another may be made. The first
  // account is turned away because it is bound already, and that must not use the code up: the
  // second account binds with the same one.
  const [next] = (await createCode(learner)).data;
  expect((await useCode(first, next.code)).error?.message).toBe("该家属账号已绑定练习者");
  expect((await useCode(second, next.code)).error).toBeNull();
  expect((await createCode(learner)).error?.message).toBe("family account limit reached");

  // Written straight into the table, past the limits that creating a code checks. So the next
  // lines show that using a code checks the number of family accounts again, and that an expired
  // code is answered like an unknown one.
  await service.from("registration_codes").insert([
    { code: "SPARECODE001", patient_user_id: learner.id },
    { code: "LATECODE0001", patient_user_id: learner.id, expires_at: "2020-01-01T00:00:00Z" },
  ]);
  expect((await useCode(third, "SPARECODE001")).error?.message).toBe("family account limit reached");
  expect((await useCode(third, "LATECODE0001")).error?.message).toBe("family registration code not found");

  const mine = await learner.client.rpc("list_family_registration_codes", { p_patient_user_id: learner.id });
  // Two used codes, the spare one and the expired one: the list keeps them all.
  expect(mine.data).toHaveLength(4);
  // A bound family member still may not list the learner's codes.
  const peek = await first.client.rpc("list_family_registration_codes", { p_patient_user_id: learner.id });
  expect(peek.error?.code).toBe("42501");
});

test("a password-reset request needs the name and the security code, and waits alone", async () => {
  // The security code of an account signed up here is "code" and its name, as the calls below
  // show.
  const { id } = await signUp(server, "forgetful");
  const ask = async (username: string, code: string) =>
    (await anonymous.rpc("submit_password_reset_request", { p_username: username, p_id_number: code })).data;
  expect(await ask("nobody", "codeforgetful")).toEqual({ success: false, message: "未找到该用户名" });
  expect(await ask("forgetful", "wrong")).toEqual({ success: false, message: "账号安全码不匹配" });
  // Capitals and outer spaces in the name don't matter, nor does the space before the code.
  expect(await ask("Forgetful ", " codeforgetful")).toEqual({
    success: true,
    message: "密码重置请求已提交，请联系管理员处理",
  });
  expect(await ask("forgetful", "codeforgetful")).toEqual({
    success: false,
    message: "已有待处理的密码重置请求，请等待管理员处理",
  });
  const { data } = await admin.client.from("password_reset_requests").select().eq("user_id", id);
  // The administrator's list shows the end of the security code: "tful" from "codeforgetful".
  expect(data).toMatchObject([{ username: "forgetful", id_number_last4: "tful", status: "pending" }]);

  // The password could not be set, and the user has asked anew in between: one request stands for both.
  const first = { p_request_id: data![0].id, p_actor_user_id: admin.id };
  await service.rpc("close_password_reset", { ...first, p_user_id: id, p_status: "approved" });
  await ask("forgetful", "codeforgetful");
  expect((await service.rpc("reopen_password_reset", first)).error).toBeNull();
  // Reopening raises no error, yet the first request stays approved, because the newer one is
  // already pending. Two pending requests would break the rule checked above.
  const after = await admin.client.from("password_reset_requests").select("status").eq("user_id", id);
  expect(after.data?.map(({ status }) => status).sort()).toEqual(["approved", "pending"]);
});

test("a new user name differs by more than its case; older accounts that don't keep their own", async () => {
  const { id, client } = await signUp(server, "vic");
  // 23505 is PostgreSQL's code for a unique violation. The name "VIC" collides with "vic", though
  // the letters differ in case.
  await expect(signUp(server, "other", "patient", "VIC")).rejects.toMatchObject({
    code: "23505",
    message: expect.stringContaining("profiles_username_key"),
  });
  expect((await anonymous.rpc("username_exists", { p_username: "Vic" })).data).toBe(true);

  const twin = await signUp(server, "twin");
  // With the trigger on, this twin could not come about. It is off just long enough to rename one
  // account, and on again before both save their profiles, so that the saves below meet the rule
  // as it normally works.
  await server.sql("alter table profiles disable trigger profiles_name");
  await service.from("profiles").update({ username: "VIC" }).eq("id", twin.id).throwOnError();
  await server.sql("alter table profiles enable trigger profiles_name");
  const save = { name: "阿维", id_number: "codetwin" };
  await twin.client
    .from("profiles")
    .upsert({ id: twin.id, username: "VIC", ...save })
    .throwOnError();
  await client.from("profiles").update({ name: "维", username: "vic" }).eq("id", id).throwOnError();

  const ask = async (username: string, code: string) =>
    (await anonymous.rpc("submit_password_reset_request", { p_username: username, p_id_number: code })).data;
  // Where two names differ only in case, the exact spelling decides. Each code fits one account
  // alone, so a mix-up would answer that the code doesn't match.
  expect(await ask("VIC", "codetwin")).toMatchObject({ success: true });
  expect(await ask("vic", "codevic")).toMatchObject({ success: true });
});

test("a security code may be chosen twice, and guessed ten times an hour", async () => {
  const ask = async (username: string, code: string) =>
    (await anonymous.rpc("submit_password_reset_request", { p_username: username, p_id_number: code })).data;
  for (const name of ["twin1", "twin2"]) {
    const { id, client } = await signUp(server, name);
    // Both accounts get the same code, and neither save may fail: an error would tell the second
    // person that somebody else uses it.
    const saved = await client.from("profiles").update({ id_number: "Garden2027" }).eq("id", id);
    expect(saved.error).toBeNull();
  }

  // Twelve wrong guesses at once: exactly ten are judged and two turned away, so calls running
  // side by side can't slip past the count. Sorting puts the two refusals first, as their first
  // character has the lower code.
  const guesses = Array.from({ length: 12 }, (_, index) => ask("twin1", `guess${index}`));
  const answers = (await Promise.all(guesses)).map(({ message }) => message).sort();
  const tooMany = "尝试次数过多，请一小时后再试，或联系管理员";
  expect(answers).toEqual([tooMany, tooMany, ...Array(10).fill("账号安全码不匹配")]);
  // Once the limit is reached even the right code is refused. The count belongs to one account, so
  // twin2 gets through with the same code.
  expect(await ask("twin1", "Garden2027")).toEqual({ success: false, message: tooMany });
  expect(await ask("twin2", "Garden2027")).toMatchObject({ success: true });

  // Moves the recorded guesses out of the hour instead of waiting for it to pass.
  await server.sql("update private.wrong_account_codes set tried_at = tried_at - interval '61 minutes'");
  expect(await ask("twin1", "Garden2027")).toMatchObject({ success: true });
});

test("a replaced guide loses the learner, and the new one gains access", async () => {
  const newGuide = await signUp(server, "newguide");
  await service.rpc("set_account_role", {
    p_user_id: newGuide.id,
    p_role: "therapist",
    p_employee_id: "TH002",
  });
  const row = await service.from("therapists").select("id").eq("user_id", newGuide.id).single();
  const bind = (caller: Caller, guideId: string | null, learnerId = learner.id) =>
    bindGuide(caller, learnerId, guideId);
  // Whoever lacks the right gets an empty list and not the row, so the number of rows tells
  // whether the learner is visible.
  const sees = async ({ client }: Caller) =>
    (await client.from("profiles").select("id").eq("id", learner.id)).data?.length === 1;
  expect([await sees(guide), await sees(newGuide)]).toEqual([true, false]);

  expect((await bind(guide, newGuide.id)).error).toMatchObject({ code: "42501", message: "仅限管理员操作" });
  // Existing accounts in the wrong role: a learner is no guide, and on the next line a guide is no
  // learner.
  expect((await bind(admin, learner.id)).error?.message).toBe("未找到该指导者");
  expect((await bind(admin, newGuide.id, guide.id)).error?.message).toBe("未找到该练习者");
  // Binds by the id of the row in therapists, and the old guide loses sight of the learner in the
  // same call.
  expect((await bind(admin, row.data!.id)).error).toBeNull();
  expect([await sees(guide), await sees(newGuide)]).toEqual([false, true]);

  const snapshot = await admin.client.rpc("get_access_center_therapist_patient_access_snapshot");
  // One row, so nothing is left of the former guide's access. It names the guide by account id,
  // whereas the relations below give the id of the row in therapists.
  expect(snapshot.data).toEqual([
    {
      patient_user_id: learner.id,
      therapist_user_id: newGuide.id,
      app_id: "aphasia",
      access_role: "primary",
    },
  ]);
  const relations = await admin.client.rpc("aphasia_get_all_patient_therapist_relations");
  expect(relations.data).toEqual([
    {
      patient_id: learner.id,
      patient_name: "练习者",
      patient_username: "learner01",
      therapist_id: row.data!.id,
      therapist_name: "newguide",
      therapist_username: "newguide",
      therapist_is_active: true,
    },
  ]);
  await service.from("therapists").update({ status: "suspended" }).eq("user_id", newGuide.id);
  // A suspended guide stays in the list of relations and is only marked as inactive.
  const later = await admin.client.rpc("aphasia_get_all_patient_therapist_relations");
  expect(later.data?.[0].therapist_is_active).toBe(false);

  // Somebody may leave before another is found.
  await service.from("therapists").update({ status: "active" }).eq("user_id", newGuide.id);
  expect((await bind(guide, null)).error?.code).toBe("42501");
  // null as the guide ends the binding without a new one.
  expect([(await bind(admin, null)).error, await sees(newGuide)]).toEqual([null, false]);
  const removed = await admin.client.from("patient_therapist_relations").select("status");
  // Ended relations are kept as rows, one for each of the two guides.
  expect(removed.data).toEqual([{ status: "removed" }, { status: "removed" }]);
  const log = await admin.client.from("access_audit_logs").select("id").eq("action", "guide_binding.set");
  expect(log.data).toHaveLength(3);
  // Gives the learner the first guide back, on whom the tests of the plans below build.
  expect((await bind(admin, guide.id)).error).toBeNull();
});

test("a changed role takes the old rights away", async () => {
  const person = await signUp(server, "promoted");
  const setRole = (role: string) =>
    service.rpc("set_account_role", { p_user_id: person.id, p_role: role, p_employee_id: "X9" });
  // Counts a refusal and an empty list alike as not reading, so it can tell the roles apart only
  // because the log already has entries.
  const readsLog = async () =>
    ((await person.client.from("access_audit_logs").select()).data ?? []).length > 0;
  await setRole("admin");
  expect(await readsLog()).toBe(true);
  // Saving the own profile must still work for a role that only the operator gives.
  const saved = await person.client
    .from("profiles")
    .upsert({ id: person.id, username: "promoted", user_role: "admin", employee_id: "X9", name: "新" });
  expect(saved.error).toBeNull();
  await setRole("therapist");
  expect(await readsLog()).toBe(false);
  await setRole("patient");
  // The row of a former guide is kept and suspended, not deleted.
  const { data } = await service.from("therapists").select("status").eq("user_id", person.id).single();
  expect(data).toEqual({ status: "suspended" });
  // A role that doesn't exist is refused with 22023, PostgreSQL's code for an invalid parameter
  // value.
  expect((await setRole("owner")).error?.code).toBe("22023");
});

// The bare call of a function passes, but a filter or an order on its result is refused. The long
// case nests 160 tables in one another.
test.each([
  { call: "rpc/find_guide_by_employee_id?p_employee_id=TH001", status: 200 },
  {
    call: "rpc/find_guide_by_employee_id?p_employee_id=TH001&name=match.(a*)*b",
    status: 400,
    code: "PGRST100",
  },
  { call: "rpc/username_exists?p_username=learner01&order=username_exists", status: 400, code: "PGRST100" },
  {
    call: `cloud_rooms?select=${"cloud_room_events(cloud_rooms(".repeat(80)}id${"))".repeat(80)}`,
    status: 400,
    code: "PGRST100",
  },
  // A reading call may write nothing, which has nothing to do with the disk.
  {
    call: "rpc/submit_password_reset_request?p_username=learner01&p_id_number=x",
    status: 405,
    code: "25006",
  },
])("$call answers $status", async ({ call, status, code }) => {
  const answer = await fetch(`${server.origin}/rest/v1/${call}`, {
    headers: { apikey: server.publicKey },
  });
  // A successful answer is a list or a plain value without a code, which matches the case that
  // names none.
  const body = await answer.json();
  expect([answer.status, body.code]).toEqual([status, code]);
});

test("a plan keeps the guide's user id, also when given the id of the guide's row", async () => {
  const row = await service.from("therapists").select("id").eq("user_id", guide.id).single();
  const { data } = await learner.client
    .from("aphasia_training_plans")
    .upsert(
      { user_id: learner.id, week_start: "2027-01-04", therapist_id: row.data!.id },
      { onConflict: "user_id,week_start" },
    )
    .select()
    .single();
  // The learner handed in the id of the row; what is stored is the id of the account.
  expect(data?.therapist_id).toBe(guide.id);
});

test("a plan's advice stands under the name of whoever wrote it", async () => {
  const standIn = await signUpGuide(server, "standin");
  await service
    .from("therapist_patient_access")
    .insert({ patient_user_id: learner.id, therapist_user_id: standIn.id, access_role: "deputy" });
  const week = { user_id: learner.id, week_start: "2027-01-11" };
  await service
    .from("aphasia_training_plans")
    .insert({ ...week, therapist_id: guide.id, therapist_notes: "慢慢说" });
  // Changes the one plan of that week as the given caller, and returns whose name stands under it
  // afterwards.
  const store = async ({ client }: Caller, changes: object) => {
    const plans = client.from("aphasia_training_plans");
    return (await plans.update(changes).match(week).select("therapist_id").single()).data?.therapist_id;
  };
  expect(await store(standIn, { therapist_notes: "慢慢说", approval_status: "approved" })).toBe(guide.id);
  expect(await store(standIn, { therapist_notes: "多休息" })).toBe(standIn.id);
  expect(await store(guide, { therapist_notes: null })).toBe(standIn.id);
  expect(await store(standIn, { therapist_id: guide.id }), "in another's name").toBe(standIn.id);
  const forged = { user_id: learner.id, therapist_id: guide.id, therapist_notes: "别练了" };
  const made = await standIn.client
    .from("aphasia_training_plans")
    .insert({ ...forged, week_start: "2027-01-18" })
    .select("therapist_id")
    .single();
  // The same holds for a new plan: the name handed in gives way to that of the writer.
  expect(made.data?.therapist_id).toBe(standIn.id);
  // The learner's next plan, with what the guide had advised before.
  expect(await store(learner, { therapist_notes: "慢慢说", therapist_id: guide.id })).toBe(guide.id);
  // The learner is everybody's here.
  await service.from("therapist_patient_access").delete().eq("therapist_user_id", standIn.id);
});

test("in their own plan learners name a guide of theirs, or whom a plan of theirs names; nobody else", async () => {
  const { id, client } = await signUp(server, "planner");
  // One guide is bound to the learner, one is merely named in an earlier plan, and one has nothing
  // to do with them.
  const [own, former, other] = [
    await signUpGuide(server, "ownguide"),
    await signUpGuide(server, "formerguide"),
    await signUpGuide(server, "otherguide"),
  ];
  await bindGuide(admin, id, own.id).throwOnError();
  await service
    .from("aphasia_training_plans")
    .insert({ user_id: id, week_start: "2027-02-01", therapist_id: former.id, therapist_notes: "慢慢说" });
  // Each save must succeed and keep the advice. A name that isn't allowed is stored as null and
  // raises no error, so only the returned id tells the cases apart.
  const save = async (week_start: string, therapist_id: string | null) => {
    const plan = { user_id: id, week_start, therapist_id, therapist_notes: "慢慢说" };
    const plans = client.from("aphasia_training_plans").upsert(plan, { onConflict: "user_id,week_start" });
    const { data, error } = await plans.select("therapist_id, therapist_notes").single();
    expect([error, data?.therapist_notes]).toEqual([null, "慢慢说"]);
    return data?.therapist_id;
  };
  const row = await service.from("therapists").select("id").eq("user_id", own.id).single();
  expect(await save("2027-02-01", former.id), "saved once more").toBe(former.id);
  expect(await save("2027-02-08", former.id), "advice handed on").toBe(former.id);
  expect(await save("2027-02-15", own.id)).toBe(own.id);
  expect(await save("2027-02-22", row.data!.id), "by the id of the guide's row").toBe(own.id);
  expect(await save("2027-03-01", null)).toBeNull();
  // A guide of others, another learner, the learner themselves, and an id nobody has.
  for (const stranger of [other.id, learner.id, id, randomUUID()]) {
    expect(await save("2027-03-08", stranger)).toBeNull();
    // This week named the learner's own guide until the first stranger came: a name that isn't
    // allowed empties the field and doesn't leave the former one standing.
    expect(await save("2027-02-15", stranger)).toBeNull();
  }
});
