/*
 * Checks the administrator's page without a screen: first the pure functions that filter and name
 * users, then the store with services passed in by hand. The few users at the top serve all of the
 * tests, so changing one of them shifts several expected results.
 */
import { expect, test, vi } from "vitest";
import type { PasswordResetRequest, PatientTherapistRelationSummary, UserSummary } from "@/core";
import { createAdminDashboard, filterUsers, findUnassigned, nameSome } from "./dashboardPage";

/**
 * The id equals the username, which lets a relation point to a learner by a readable `patientId`.
 */
const person = (name: string, username: string, role: UserSummary["role"] = "patient") =>
  ({ id: username, name, username, role }) as UserSummary;

/**
 * The second user has no name, so the tests also cover the fallback to the username.
 */
const USERS = [
  person("林美华", "Meihua"),
  person("", "jianguo"),
  person("陈晓雯", "chenxw", "therapist"),
  person("周敏", "admin01", "admin"),
];
const relation = { patientId: "Meihua", isTherapistActive: true } as PatientTherapistRelationSummary;

// A search of blanks alone counts as no search, but a blank in front of other text is kept: `"
// mei"` therefore finds nobody, while `"MEI"` finds Meihua in spite of the capitals.
test.each([
  { role: "all", search: " ", found: ["Meihua", "jianguo", "chenxw", "admin01"] },
  { role: "patient", search: "", found: ["Meihua", "jianguo"] },
  { role: "all", search: "MEI", found: ["Meihua"] },
  { role: "all", search: "晓", found: ["chenxw"] },
  { role: "patient", search: "晓", found: [] },
  { role: "all", search: " mei", found: [] },
] as const)("role $role and '$search' find $found", ({ found, ...filter }) => {
  expect(filterUsers(USERS, filter).map(({ username }) => username)).toEqual(found);
});

test("learners whom nobody guides, or only a suspended guide, are named, five at most", () => {
  const write = (users: UserSummary[]) => {
    const { named, more } = nameSome(users);
    return named.map(({ name }) => name).join("、") + more;
  };
  const nameUnassigned = (isTherapistActive: boolean) =>
    write(
      findUnassigned({ users: USERS, relations: [{ ...relation, isTherapistActive }], pendingResets: 0 }),
    );
  // The therapist and the administrator have no guide either, yet they don't appear, because only
  // patients count.
  expect(nameUnassigned(true)).toBe("jianguo");
  expect(nameUnassigned(false)).toBe("林美华、jianguo");
  // Six people exceed the limit of five and get the closing 等; the five left by `slice(1)` don't.
  const many = Array.from({ length: 6 }, (_, i) => person(`第${i + 1}位`, `${i}`));
  expect(write(many)).toBe("第1位、第2位、第3位、第4位、第5位 等");
  expect(write(many.slice(1))).not.toContain("等");
});

test("a reload that fails keeps what was known and says so", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  const requests = ["pending", "approved", "pending"].map((status) => ({ status }) as PasswordResetRequest);
  // Answers the first load and rejects every later one, so the second `load` fails with accounts
  // already in the state.
  const getAllPatientTherapistRelations = vi
    .fn()
    .mockResolvedValueOnce([relation])
    .mockRejectedValue("offline");
  const page = createAdminDashboard({
    getAllUsers: async () => USERS,
    getAllPatientTherapistRelations,
    getPasswordResetRequests: async () => requests,
  });
  await page.load();
  const accounts = { users: USERS, relations: [relation], pendingResets: 2 };
  expect(page.getState()).toMatchObject({ accounts, notice: "", isLoading: false });
  await page.load();
  expect(page.getState()).toMatchObject({
    accounts,
    notice: "加载数据时出错，请检查网络连接和数据库配置。",
    isLoading: false,
  });
});
