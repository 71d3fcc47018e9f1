/*
 * Turns the separately read sources into one set of data in which links carry names beside their
 * ids. readAllSources delivers the lists; accounts and guides are then indexed by id, and
 * bindings, relations, family links, reset requests and log entries look their people up there. An
 * id without an account gets empty names and its entry stays in the list. Sources that failed show
 * up as empty lists, with their reasons in warnings.
 */
import { type BackendClient, backendClient, IS_BACKEND_CONFIGURED } from "@/core";
import { readAllSources } from "./sources";
import type { AccessCenterData } from "./types";
import { describePerson } from "./userRows";

type AccessBackend = { client: BackendClient; isConfigured: boolean };

/**
 * Where two entries share a key, the later one stays.
 */
const mapBy = <Entry>(entries: readonly Entry[], keyOf: (entry: Entry) => string) =>
  new Map(entries.map((entry) => [keyOf(entry), entry]));

/** Every account and every link between accounts, with the names of all who are linked. */
export async function loadAccessCenterData(
  { client, isConfigured }: AccessBackend = { client: backendClient, isConfigured: IS_BACKEND_CONFIGURED },
): Promise<AccessCenterData> {
  if (!isConfigured) throw new Error("Supabase is not configured for access center dashboard.");
  const warnings: string[] = [];
  // Taken apart by position, so the order must match the one in readAllSources. It also fills
  // warnings, which is complete once this await is over.
  const [users, guides, guideBindings, relations, familyRelations, passwordResetRequests, auditLogs] =
    await readAllSources(client, warnings);

  const userById = mapBy(users, ({ id }) => id);
  const joinProfileNames = (id: string) => {
    const { name = "", username = "" } = userById.get(id) ?? {};
    return { name, username };
  };
  const joinPatientNames = (id: string) => {
    const { name, username } = joinProfileNames(id);
    return { patientName: name, patientUsername: username };
  };

  // Without an id the text is empty; with an id that has no account, the id itself still goes to
  // describePerson.
  const describeAccount = (id: string | null) => (id ? describePerson({ id, ...joinProfileNames(id) }) : "");

  // The name in the guide's own row goes before the one in the profile. This must come before the
  // two maps below, which hand out the completed guides.
  const therapists = guides.map((guide) => {
    const profile = joinProfileNames(guide.userId);
    return { ...guide, name: guide.name || profile.name, username: profile.username };
  });
  const guideById = mapBy(therapists, ({ id }) => id);
  const guideByUserId = mapBy(therapists, ({ userId }) => userId);

  /** Relations name a guide by the id of the guide's row or, where there is none, by the user id. */
  const resolveBindingGuide = (guideKey: string) => {
    // For "t-chen" the first map answers, for "u-chen" the second; both lead to the same guide.
    const guide = guideById.get(guideKey) ?? guideByUserId.get(guideKey);
    // A key that fits no guide is tried as a user id, so an account without a guide's row still
    // gets its name.
    const profile = joinProfileNames(guide?.userId || guideKey);
    return {
      therapistUserId: guide?.userId || guideKey || null,
      therapistName: guide?.name || profile.name,
      therapistUsername: guide?.username || profile.username,
    };
  };

  // Bindings are spread last, so their own therapistUserId stands over the resolved one. Relations
  // have no such field and take the resolved one.
  return {
    users,
    therapists,
    guideBindings: guideBindings.map((binding) => ({
      ...joinPatientNames(binding.patientUserId),
      ...resolveBindingGuide(binding.therapistUserId),
      ...binding,
    })),
    relations: relations.map((relation) => ({
      ...relation,
      ...joinPatientNames(relation.patientId),
      ...resolveBindingGuide(relation.therapistId),
    })),
    familyRelations: familyRelations.map((link) => {
      const family = joinProfileNames(link.familyUserId);
      return {
        ...link,
        ...joinPatientNames(link.patientId),
        familyName: family.name,
        familyUsername: family.username,
      };
    }),
    passwordResetRequests: passwordResetRequests.map((request) => ({
      ...request,
      ...joinPatientNames(request.userId),
    })),
    auditLogs: auditLogs.map((entry) => ({
      ...entry,
      actor: describeAccount(entry.actorUserId),
      target: describeAccount(entry.targetUserId),
    })),
    warnings,
  };
}
