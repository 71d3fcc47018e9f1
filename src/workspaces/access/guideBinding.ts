import { createPageStore, NO_MESSAGES } from "@/core";
import { type AccessServices, ADMINISTRATORS_ONLY, describeFailure, isAdministrator } from "./accessDeps";
import {
  areGuidesKnown,
  findGuides,
  guideKey,
  isLearner,
  isLeftAlone,
  type LearnerGuides,
} from "./learnerGuides";
import type { AccessCenterData, AccessCenterUser } from "./types";
import { describePerson, matchesSearch } from "./userRows";

/** Stands where otherwise a guide is named. */
export const NO_GUIDE = "none";

/** The form that sets the guide of one learner, or of several who are listed by the guide whom they have. */
export function createGuideBinding(
  services: Pick<AccessServices, "getCurrentUser" | "adminSetPatientAppTherapist">,
  getData: () => AccessCenterData | null,
  reload: () => Promise<void>,
) {
  const form = createPageStore(
    {
      ...NO_MESSAGES,
      search: "",
      /** Whose learners are listed, to choose several of them; empty: one is chosen out of all. */
      listedGuide: "",
      learnerIds: [] as readonly string[],
      /** null: nobody else was chosen than the guide whom the learner has. */
      chosenGuide: null as string | null,
    },
    "[AccessCenter]",
  );

  let guides: LearnerGuides = new Map();
  let guidesOf: AccessCenterData | null = null;
  /** Worked out once for each load. */
  function getGuides(): LearnerGuides {
    const data = getData();
    if (data && data !== guidesOf) guides = findGuides(data);
    guidesOf = data;
    return guides;
  }

  /** The learners whom the search and the chosen list leave, newest first. */
  function findLearners(): readonly AccessCenterUser[] {
    const { search, listedGuide } = form.getState();
    const isListed = ({ id }: AccessCenterUser) => {
      const own = getGuides().get(id);
      return listedGuide === NO_GUIDE
        ? isLeftAlone(own)
        : listedGuide === "" || own?.some((guide) => guideKey(guide) === listedGuide);
    };
    return (getData()?.users ?? []).filter(
      (user) => isLearner(user) && matchesSearch(user, search) && isListed(user),
    );
  }

  /** The guide whom the one chosen learner has; several have none in common that could be shown. */
  function getPresentGuide(): string {
    const { learnerIds, listedGuide } = form.getState();
    const [main] = (listedGuide === "" && getGuides().get(learnerIds[0] ?? "")) || [];
    return main ? guideKey(main) : "";
  }

  const getGuide = (): string => form.getState().chosenGuide ?? getPresentGuide();

  /** Whoever is chosen and not found any more isn't meant by the next guide. */
  function keepFound(): void {
    const { learnerIds } = form.getState();
    const found = new Set(findLearners().map(({ id }) => id));
    const kept = learnerIds.filter((id) => found.has(id));
    if (kept.length < learnerIds.length) form.set({ learnerIds: kept });
    if (kept.length === 0) form.set({ chosenGuide: null });
  }

  /**
   * After each load. What was chosen and not saved yet stays, unless its learner is gone. The newest learner then
   * comes in, but never while somebody else is searched for.
   */
  function followData(): void {
    const data = getData();
    const isListKnown = !data || areGuidesKnown(data);
    if (form.getState().listedGuide && !isListKnown) form.set({ listedGuide: "", learnerIds: [] });
    keepFound();
    const { learnerIds, chosenGuide, search, listedGuide } = form.getState();
    const [newest] = search.trim() || listedGuide ? [] : findLearners();
    if (learnerIds.length === 0 && newest) form.set({ learnerIds: [newest.id] });
    const isSaved = (chosenGuide === NO_GUIDE ? "" : chosenGuide) === getPresentGuide();
    if (isSaved && listedGuide === "") form.set({ chosenGuide: null });
  }

  const chooseLearner = (learnerId: string) =>
    form.set({ learnerIds: learnerId ? [learnerId] : [], chosenGuide: null, error: "", success: "" });

  const chooseLearners = (learnerIds: readonly string[]) => form.set({ learnerIds, error: "", success: "" });

  function searchLearners(search: string): void {
    form.set({ search });
    keepFound();
  }

  function listLearnersOf(listedGuide: string): void {
    form.set({ listedGuide });
    chooseLearner("");
  }

  /** "林美华（@lin）的指导者现在是陈晓雯（@chen）" */
  function describeChange(learnerIds: readonly string[], guide: string): string {
    const data = getData();
    const learner = data?.users.find(({ id }) => id === learnerIds[0]);
    const therapist = data?.therapists.find((option) => guideKey(option) === guide);
    const who =
      learnerIds.length === 1 && learner ? describePerson(learner) : `${learnerIds.length} 位练习者`;
    return therapist ? `${who}的指导者现在是${describePerson(therapist)}` : `${who}现在没有指导者`;
  }

  async function handleSaveGuideBinding(appId: string): Promise<void> {
    if (form.getState().isBusy) return;
    await form.startOver();
    if (!isAdministrator(services)) return form.refuse(ADMINISTRATORS_ONLY);
    const { learnerIds } = form.getState();
    const guide = getGuide();
    if (learnerIds.length === 0 || !guide) return form.refuse("请选择练习者和对应应用的指导者");
    const saved: string[] = [];
    await form.work(
      async () => {
        for (const patientUserId of learnerIds) {
          await services.adminSetPatientAppTherapist({
            patientUserId,
            appId,
            therapistUserId: guide === NO_GUIDE ? null : guide,
            accessRole: "primary",
          });
          saved.push(patientUserId);
        }
        const change = describeChange(learnerIds, guide);
        form.set({ success: `${appId.toUpperCase()} 指导者绑定已更新：${change}` });
      },
      (reason) => {
        const failure = describeFailure("指导者绑定更新失败")(reason);
        if (saved.length === 0) return failure;
        return `${describeChange(saved, guide)}，其余 ${learnerIds.length - saved.length} 位没有更新：${failure}`;
      },
    );
    if (saved.length > 0) void reload();
  }

  return {
    form,
    getGuide,
    getGuides,
    findLearners,
    followData,
    chooseLearner,
    chooseLearners,
    searchLearners,
    listLearnersOf,
    handleSaveGuideBinding,
  };
}

export type GuideBinding = ReturnType<typeof createGuideBinding>;
