/*
 * Runs the role factories against fakes, so neither a network nor the real time plays a part. Most
 * tests hand in a client whose functions all give one prepared answer, and then check the returned
 * value or the error text together with the calls made. The last group uses a client from
 * createBackendClient over a fetch that refuses everything, so that error handling in the client
 * is covered too. The training language is shared state: the one test that changes it sets it
 * back.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { type BackendClient, createBackendClient, createMemoryStore } from "../config";
import { setTrainingLanguage } from "../locale";
import { createDirectory } from "./directory";
import { createFamilyCodes, describeFamilyCodeError, normalizeFamilyCodeList } from "./familyCodes";
import { createPasswordResets } from "./passwordResets";
import { createRelations } from "./relations";

/**
 * The fixed clock of all tests. The expired code below ends at 07:59:59, one second earlier, which
 * is just enough to be refused.
 */
const NOW = Date.parse("2027-03-01T08:00:00Z");

beforeEach(() => {
  // Refusals are logged on purpose by the code under test; this keeps them out of the test output.
  vi.spyOn(console, "error").mockImplementation(() => {});
});

/** A backend whose functions all give the same answer. */
function backendAnswering(data: unknown, error: { message: string } | null = null) {
  // The unused parameters give the mock a signature that accepts the arguments the code passes.
  const rpc = vi.fn(async (_name: string, _args: object) => ({ data, error }));
  const auth = { getSession: async () => ({ data: { session: { access_token: "admin-token" } } }) };
  // The cast hides that only `rpc` and `auth` exist. Code that reads a table through `from` would
  // fail with a TypeError on this client.
  return { rpc, client: { rpc, auth } as unknown as BackendClient };
}

const openFamilyCodes = (client: BackendClient) =>
  createFamilyCodes({ client, isBackendConfigured: true, fetch, now: () => NOW });

/**
 * Has neither an expiry nor a maximum, so it never expires and the expected maximum of 2 comes
 * from the default.
 */
const code = { id: "c1", code: "ABCD234567", status: "active", patient_user_id: "p1" };

test.each([
  { name: "an active code", row: code, refusal: null },
  { name: "an unknown code", row: undefined, refusal: "不存在" },
  { name: "a revoked code", row: { ...code, status: "revoked" }, refusal: "停用" },
  { name: "a code past its time", row: { ...code, expires_at: "2027-03-01T07:59:59Z" }, refusal: "过期" },
  { name: "a used code", row: { ...code, status: "used" }, refusal: "已被使用" },
])("$name", async ({ row, refusal }) => {
  // An empty list stands for a code the backend doesn't know: the first row becomes {}, which has
  // no id.
  const { client, rpc } = backendAnswering(row ? [row] : []);
  // Typed in lower case and with spaces around it; the last assertion shows that the normalized
  // form was sent, in the refused cases too.
  const check = openFamilyCodes(client).validateRegistrationCode(" abcd234567 ");
  if (refusal) await expect(check).rejects.toThrow(refusal);
  else await expect(check).resolves.toMatchObject({ patientId: "p1", maxFamilyCount: 2 });
  expect(rpc).toHaveBeenCalledWith("check_family_registration_code", { p_code: "ABCD234567" });
});

// One case for each way out: a known phrase in other letter case is translated, an unknown message
// comes back unchanged, and an empty one gives way to the fallback.
test.each([
  ["ERROR: Family Account Limit Reached", "已达到家属账号数量上限（最多 2 个）"],
  ["Permission Denied", "Permission Denied"],
  ["", "家属码生成失败"],
])("family code error %j", (message, text) => {
  expect(describeFamilyCodeError({ message }, "家属码生成失败")).toBe(text);
});

test("in Cantonese a family code is refused in traditional script", async () => {
  setTrainingLanguage("cantonese");
  const empty = openFamilyCodes(backendAnswering([]).client);
  // The empty list leads to the "unknown" text, now taken from position 1 of the wording.
  await expect(empty.validateRegistrationCode("x")).rejects.toThrow("冇呢個家屬碼");
  // An empty message matches no phrase, so the fallback has to come through, and it must already
  // be in Cantonese.
  const broken = openFamilyCodes(backendAnswering(null, { message: "" }).client);
  await expect(broken.createFamilyRegistrationCode("p1")).rejects.toThrow("家屬碼生成失敗");
  expect(describeFamilyCodeError({ message: "family account limit reached" }, "")).toContain("家屬賬號");
  // The setting outlives the test, so it is put back for those that follow.
  setTrainingLanguage("mandarin");
});

test("family codes come as a list or as an object that holds one", () => {
  // The row carries `id` and no `code_id`, which shows the second source of codeId; the absent
  // expiry becomes null.
  expect(normalizeFamilyCodeList([code])).toMatchObject([{ codeId: "c1", codeExpiresAt: null }]);
  expect(normalizeFamilyCodeList({ codes: [code] })).toHaveLength(1);
  expect(normalizeFamilyCodeList("nonsense")).toEqual([]);
});

// Three outcomes are kept apart: an empty answer resolves to null, while a failed call and an
// unconfigured backend both reject. Showing null for the latter two would tell the user that the
// number is wrong.
test("a guide's number that can't be looked up isn't one that nobody has", async () => {
  const find = (client: BackendClient, isBackendConfigured = true) =>
    createDirectory({ client, isBackendConfigured, fetch, now: () => NOW }).findTherapistByEmployeeId("TH1");
  expect(await find(backendAnswering([]).client)).toBeNull();
  await expect(find(backendAnswering(null, { message: "Failed to fetch" }).client)).rejects.toBeTruthy();
  await expect(find(backendAnswering([]).client, false)).rejects.toBeTruthy();
});

const SENT = "密码重置请求已提交，请联系管理员处理";

// `direct` says whether the backend function must have been called. Its prepared answer has a text
// of its own, so an unwanted second call would also show in the result.
test.each([
  {
    name: "accepted",
    status: 200,
    body: "not JSON",
    result: { success: true, message: SENT },
    direct: false,
  },
  {
    name: "failed: its own text is final",
    status: 500,
    body: '{"error":"稍后再试"}',
    result: { success: false, message: "稍后再试" },
    direct: false,
  },
  {
    name: "no such endpoint: the backend is asked directly",
    status: 404,
    body: "",
    result: { success: false, message: "账号安全码不匹配" },
    direct: true,
  },
  {
    name: "a page in its place: the backend is asked directly",
    status: 200,
    body: "<!doctype html>",
    type: "text/html; charset=utf-8",
    result: { success: false, message: "账号安全码不匹配" },
    direct: true,
  },
])("a password-reset request, $name", async ({ status, body, type = "text/plain", result, direct }) => {
  // The answer is a bare object and not a list, the other form that submitPasswordResetRequest
  // accepts.
  const { client, rpc } = backendAnswering({ success: false, message: "账号安全码不匹配" });
  const resets = createPasswordResets({
    client,
    isBackendConfigured: true,
    now: () => NOW,
    // The Content-Type decides what counts as a page, not the body. The default of text/plain lets
    // "not JSON" with status 200 pass as an accepted request.
    fetch: async () => new Response(body, { status, headers: { "Content-Type": type } }),
  });
  expect(await resets.submitPasswordResetRequest("mei", "mei12345678")).toEqual(result);
  // Compares in both directions: the call must happen in the direct cases and must not happen in
  // the others.
  expect(rpc.mock.calls.length > 0).toBe(direct);
});

test("an administrator's reset goes out with the session's token; without one nothing is sent", async () => {
  // Builds a new Response per call, because a body can be read only once. The empty object has no
  // message, and the 200 status alone makes the reset a success.
  const send = vi.fn<typeof fetch>(async () => new Response("{}"));
  const { client } = backendAnswering(null);
  const deps = { isBackendConfigured: true, now: () => NOW, fetch: send };
  const resets = createPasswordResets({ ...deps, client });
  expect(await resets.adminResetUserPassword("u1", "mei", "new-secret", "r1")).toEqual({
    success: true,
    message: "已重置 mei 的密码",
  });
  expect(send).toHaveBeenCalledWith(
    "/api/admin/reset-password",
    expect.objectContaining({ headers: expect.objectContaining({ Authorization: "Bearer admin-token" }) }),
  );

  // Signed in as nobody: the session is null, so no token can be read. The object has just `auth`,
  // since the code must stop before it needs more.
  const guest = {
    auth: { getSession: async () => ({ data: { session: null } }) },
  } as unknown as BackendClient;
  const refused = createPasswordResets({ ...deps, client: guest });
  await expect(refused.rejectPasswordReset("r1")).rejects.toThrow("需要管理员登录后才能处理密码重置。");
  // The count still stands at the one call from the successful reset above, which proves that the
  // refused rejection sent nothing.
  expect(send).toHaveBeenCalledTimes(1);
});

// An empty list would tell an administrator or guide that there is nothing to see, so each of
// these reads has to reject when access is refused.
test.each([
  "getAllUsers",
  "getTherapistPatients",
  "getAllPatientTherapistRelations",
  "getPasswordResetRequests",
] as const)("%s never takes a refusal for an empty list", async (read) => {
  // 42501 is PostgreSQL's code for insufficient privilege. For the relations it also shows that a
  // refusal isn't mistaken for a missing function, which would start the direct query.
  const refuse = async () => Response.json({ message: "no right", code: "42501" }, { status: 403 });
  const client = createBackendClient("https://backend.example", "public-key", createMemoryStore(), refuse);
  const deps = { client, isBackendConfigured: true, now: () => NOW, fetch: refuse };
  // Merging the three factories' results lets the test call each read by its name.
  const lists = { ...createDirectory(deps), ...createRelations(deps), ...createPasswordResets(deps) };
  // Only a read that takes an id uses the argument; those without parameters ignore it. Matching
  // the code shows that the backend's own error arrives, not some other exception.
  await expect(lists[read]("guide-1")).rejects.toMatchObject({ code: "42501" });
});
