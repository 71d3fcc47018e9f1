/*
 * Runs loadAccessCenterData against an invented backend and checks what comes out: the joined
 * names, the order, the warnings and the rows built from them for the user list. The backend hands
 * out two rows at a time, so a reader that stopped after one answer would lose accounts. One set
 * of linked accounts serves the first two tests, the second of them with one source replaced by a
 * refusal. The last test covers a backend that isn't configured.
 */
import { expect, test } from "vitest";
import type { BackendClient } from "@/core";
import { loadAccessCenterData } from "./accessData";
import { buildUserOverviewRows, filterUserRows } from "./userRows";

type Rows = Record<string, string | null>[];

/** A backend that never answers more than two rows at once. A text in place of rows is its refusal. */
function backendWith(sources: Record<string, Rows | string>) {
  // Stands in for both from and rpc. Every call makes a request with its own place and direction,
  // so reads that run at the same time don't disturb one another.
  const read = (name: string) => {
    // A source that isn't listed answers with no rows and a count of 0, which is an empty table
    // and not a failure.
    const source = sources[name] ?? [];
    let from = 0;
    let isDescending = false;
    const request = {
      select: () => request,
      order: (_column: string, options?: { ascending: boolean }) => {
        // Once one order call has asked for descending, a later one without options doesn't undo
        // it.
        isDescending ||= options?.ascending === false;
        return request;
      },
      limit: () => request,
      range(first: number) {
        from = first;
        return request;
      },
      // biome-ignore lint/suspicious/noThenProperty: requests of the client are awaited like this
      then(answer: (value: unknown) => void) {
        // A refusal arrives as an answer with an error in it, not as a rejected promise, so this
        // goes through the reader's error branch and not its catch.
        if (typeof source === "string") return answer({ data: null, error: { message: source } });
        const rows = isDescending ? source.toReversed() : source;
        // The count is that of the whole source, not of the slice. With five profiles the reader
        // asks from 0, 2 and 4, and stops when it holds 5 of 5.
        answer({ data: rows.slice(from, from + 2), error: null, count: source.length });
      },
    };
    return request;
  };
  return { client: { from: read, rpc: read } as unknown as BackendClient, isConfigured: true };
}

const BINDINGS = "get_access_center_therapist_patient_access_snapshot";

/**
 * Oldest first, as the query asks for them. The roles are on purpose uneven: upper case, a word
 * without a group of its own, and null.
 */
const profiles: Rows = [
  { id: "u-admin", username: "admin01", name: "周敏", user_role: "admin", created_at: "2026-01-12" },
  { id: "u-chen", username: "chenxw", name: "陈晓雯", user_role: "GUIDE", created_at: "2026-01-13" },
  { id: "u-lin", username: "MeiHua", name: "林美华", user_role: "learner", created_at: "2026-01-19" },
  { id: "u-huang", username: "jiaming", name: "", user_role: "family", created_at: "2026-03-01" },
  { id: "u-guo", username: "zhiqiang", name: "郭志强", user_role: null, created_at: "2026-03-04" },
];

/**
 * The guide's row has no name, so it must come from the profile. The relations name the guide once
 * by row id, once by user id, and once by an id that nobody has.
 */
const SOURCES = {
  profiles,
  therapists: [{ id: "t-chen", user_id: "u-chen", name: "" }],
  [BINDINGS]: [
    { patient_user_id: "u-lin", therapist_user_id: "u-chen", app_id: "aphasia", access_role: null },
  ],
  patient_therapist_relations: [
    { patient_id: "u-lin", therapist_id: "t-chen", status: "active", relation_type: null },
    { patient_id: "u-guo", therapist_id: "u-chen", status: "active", relation_type: null },
    { patient_id: "u-guo", therapist_id: "t-gone", status: "removed", relation_type: null },
  ],
  access_audit_logs: [
    { id: "1", actor_user_id: "u-admin", target_user_id: "u-lin", action: "guide_binding.set" },
    { id: "2", actor_user_id: null, target_user_id: "u-gone", action: "account_role.set" },
  ],
  family_members: [{ user_id: "u-huang", patient_id: "u-lin", relationship: "儿子", status: "active" }],
};

test("every account is there, newest first, and everybody linked has a name", async () => {
  const data = await loadAccessCenterData(backendWith(SOURCES));
  expect(data.warnings).toEqual([]);
  expect(data.users.map(({ id }) => id)).toEqual(["u-guo", "u-huang", "u-lin", "u-chen", "u-admin"]);
  // The binding holds two user ids and no names; both names were joined from the profiles.
  expect(data.guideBindings[0]).toMatchObject({ patientName: "林美华", therapistName: "陈晓雯" });
  // Relations name the guide by the row or by the user.
  expect(data.relations.map(({ therapistName }) => therapistName)).toEqual(["", "陈晓雯", "陈晓雯"]);
  expect(data.familyRelations[0]).toMatchObject({ familyUsername: "jiaming", patientName: "林美华" });

  // Newest first here too, though this list is sorted by the query and not turned round
  // afterwards. A missing actor gives an empty text, while an id without an account is shown as it
  // is.
  expect(data.auditLogs.map(({ actor, target }) => [actor, target])).toEqual([
    ["", "u-gone"],
    ["周敏（@admin01）", "林美华（@MeiHua）"],
  ]);

  const rows = buildUserOverviewRows(data);
  // After id and role label come the numbers of relations, guided patients, family members, and
  // patients for whom the account is family.
  const counts = rows.map((row) => [
    row.user.id,
    row.roleLabel,
    row.globalRelations.length,
    row.guidedPatients.length,
    row.familyMembers.length,
    row.familyForPatients.length,
  ]);
  // Two relations name u-guo, but one of them is removed, and the count is 1. The family link
  // shows from both ends: as a member for u-lin and as a patient for u-huang.
  expect(counts).toEqual([
    ["u-guo", "练习者", 1, 0, 0, 0],
    ["u-huang", "家属", 0, 0, 0, 1],
    ["u-lin", "练习者", 1, 0, 1, 0],
    ["u-chen", "指导者", 0, 1, 0, 0],
    ["u-admin", "管理员", 0, 0, 0, 0],
  ]);

  const find = (...filter: [string, "all" | "family"]) =>
    filterUserRows(rows, ...filter).map(({ user }) => user.id);
  // Blanks around the search and the case of letters don't matter: " meihua " finds MeiHua.
  expect(find(" meihua ", "all")).toEqual(["u-lin"]);
  expect(find("志强", "all")).toEqual(["u-guo"]);
  expect(find("", "family")).toEqual(["u-huang"]);
  // The text fits u-lin, who isn't family. It also doesn't find u-huang by way of the linked
  // patient's name.
  expect(find("美华", "family")).toEqual([]);
});

test("a source that fails costs its own list only, and says so", async () => {
  const missing = "Could not find the function";
  const data = await loadAccessCenterData(backendWith({ ...SOURCES, [BINDINGS]: missing }));
  // The whole list is compared, so a second warning from any other source would fail here.
  expect(data.warnings).toEqual([
    `therapist_patient_access: ${missing}（请应用 deploy/aliyun/sql/044_access_center_dashboard_patient_access_rpc）`,
  ]);
  expect(data.guideBindings).toEqual([]);
  expect(data.users).toHaveLength(5);
});

test("without a backend nothing is read", async () => {
  // The promise rejects instead of giving empty lists with warnings, so the caller can't take this
  // for an access center without accounts.
  await expect(loadAccessCenterData({ ...backendWith({}), isConfigured: false })).rejects.toThrow(
    "Supabase is not configured for access center dashboard.",
  );
});
