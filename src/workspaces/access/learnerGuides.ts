import type { AccessCenterData, AccessCenterTherapist, AccessCenterUser } from "./types";

/** The application whose guides are set here. */
export const APP_ID = "aphasia";

export const isLearner = ({ role }: AccessCenterUser): boolean => role === "patient" || role === "learner";

/** Guides are chosen by their user id. */
export const guideKey = ({ userId, id }: AccessCenterTherapist): string => userId || id;

/** Everybody who may read a learner's data as guide, by the learner's id. The main guide comes first. */
export type LearnerGuides = ReadonlyMap<string, readonly AccessCenterTherapist[]>;

export function findGuides({ therapists, guideBindings, relations }: AccessCenterData): LearnerGuides {
  const guideByKey = new Map(therapists.map((guide) => [guideKey(guide), guide]));
  const bindings = guideBindings.filter(({ appId }) => appId === APP_ID);
  const links = [
    ...bindings.filter(({ accessRole }) => accessRole === "primary"),
    // Whom the learner named at sign-up.
    ...relations
      .filter(({ status }) => status === "active")
      .map((relation) => ({ ...relation, patientUserId: relation.patientId })),
    ...bindings,
  ];
  const guides = new Map<string, AccessCenterTherapist[]>();
  for (const { patientUserId, therapistUserId } of links) {
    const guide = guideByKey.get(therapistUserId ?? "");
    const known = guides.get(patientUserId) ?? [];
    if (guide && !known.includes(guide)) guides.set(patientUserId, [...known, guide]);
  }
  return guides;
}

/** Where one of them couldn't be read, learners only seem to have no guide. */
const SOURCES = ["therapists", "therapist_patient_access", "patient_therapist_relations"];

export const areGuidesKnown = ({ warnings }: AccessCenterData): boolean =>
  !warnings.some((warning) => SOURCES.some((source) => warning.startsWith(`${source}:`)));

/** A suspended guide sees nobody. */
export const isLeftAlone = (guides: readonly AccessCenterTherapist[] = []): boolean =>
  !guides.some(({ isActive }) => isActive);
