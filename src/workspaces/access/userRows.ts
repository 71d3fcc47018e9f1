import type { UserRole } from "@/core";
import { accessRoleLabel, normalizeAccessRole } from "./roles";
import type {
  AccessCenterData,
  AccessCenterFamilyLink,
  AccessCenterGuideBinding,
  AccessCenterRelation,
  AccessCenterUser,
} from "./types";

/** One account with what links it to others. */
export type AccessCenterUserRow = {
  user: AccessCenterUser;
  roleGroup: UserRole;
  roleLabel: string;
  /** As learner. */
  globalRelations: readonly AccessCenterRelation[];
  /** As guide. */
  guidedPatients: readonly AccessCenterGuideBinding[];
  /** As family member. */
  familyForPatients: readonly AccessCenterFamilyLink[];
  /** Those who follow this learner. */
  familyMembers: readonly AccessCenterFamilyLink[];
};

/** Answers the entries that belong to an id, without going through all of them for each account. */
function groupBy<Entry>(entries: readonly Entry[], keyOf: (entry: Entry) => string) {
  const groups = new Map<string, Entry[]>();
  for (const entry of entries) {
    const group = groups.get(keyOf(entry));
    if (group) group.push(entry);
    else groups.set(keyOf(entry), [entry]);
  }
  return (key: string): readonly Entry[] => groups.get(key) ?? [];
}

const isKept = ({ status }: { status: string }) => status !== "removed";

export function buildUserOverviewRows(data: AccessCenterData): AccessCenterUserRow[] {
  const familyLinks = data.familyRelations.filter(isKept);
  const relationsOf = groupBy(data.relations.filter(isKept), ({ patientId }) => patientId);
  const bindingsOf = groupBy(data.guideBindings, ({ therapistUserId }) => therapistUserId);
  const linksOfFamily = groupBy(familyLinks, ({ familyUserId }) => familyUserId);
  const linksOfLearner = groupBy(familyLinks, ({ patientId }) => patientId);
  return data.users.map((user) => ({
    user,
    roleGroup: normalizeAccessRole(user.role),
    roleLabel: accessRoleLabel(user.role),
    globalRelations: relationsOf(user.id),
    guidedPatients: bindingsOf(user.id),
    familyForPatients: linksOfFamily(user.id),
    familyMembers: linksOfLearner(user.id),
  }));
}

type Findable = Pick<AccessCenterUser, "id" | "username" | "name">;

/** Two people may have one name, so the user name stands beside it. */
export const describePerson = ({ name, username, id }: Findable): string =>
  name && username ? `${name}（@${username}）` : name || username || id;

/** Whether the words stand in the account's name, user name or id. */
export function matchesSearch({ id, username, name }: Findable, search: string): boolean {
  const words = search.trim().toLowerCase();
  return [id, username, name].some((text) => text.toLowerCase().includes(words));
}

export const filterUserRows = (
  rows: readonly AccessCenterUserRow[],
  search: string,
  role: UserRole | "all",
): readonly AccessCenterUserRow[] =>
  rows.filter(({ user, roleGroup }) => (role === "all" || roleGroup === role) && matchesSearch(user, search));
