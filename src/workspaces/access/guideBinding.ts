import { createPageStore, NO_MESSAGES } from "@/core";
import { type AccessServices, ADMINISTRATORS_ONLY, describeFailure, isAdministrator } from "./accessDeps";
import type { AccessCenterData, AccessCenterTherapist, AccessCenterUser } from "./types";
import { describePerson, matchesSearch } from "./userRows";

export const APP_ID = "aphasia";

export const isLearner = ({ role }: AccessCenterUser): boolean => role === "patient" || role === "learner";

/** Guides are chosen by their user id. */
export const guideKey = ({ userId, id }: AccessCenterTherapist): string => userId || id;

/** Whom an administrator bound, or whom the learner named at sign-up. */
function findGuideOf(data: AccessCenterData | null, learnerId: string): string {
  const binding = data?.guideBindings.find(
    ({ patientUserId, appId, accessRole }) =>
      patientUserId === learnerId && appId === APP_ID && accessRole === "primary",
  );
  const relation = data?.relations.find(
    ({ patientId, status }) => patientId === learnerId && status === "active",
  );
  const found = (binding ?? relation)?.therapistUserId;
  return data?.therapists.map(guideKey).find((guide) => guide === found) ?? "";
}

/** The form that sets a learner's guide. */
export function createGuideBinding(
  services: Pick<AccessServices, "getCurrentUser" | "adminSetPatientAppTherapist">,
  getData: () => AccessCenterData | null,
  reload: () => Promise<void>,
) {
  const form = createPageStore(
    {
      ...NO_MESSAGES,
      search: "",
      learnerId: "",
      /** null: nobody else was chosen than the guide whom the learner has. */
      chosenGuide: null as string | null,
    },
    "[AccessCenter]",
  );

  function getGuide(): string {
    const { learnerId, chosenGuide } = form.getState();
    return chosenGuide ?? findGuideOf(getData(), learnerId);
  }

  /**
   * After each load. What was chosen and not saved yet stays, unless its learner is gone. The newest learner then
   * comes in, but never while somebody else is searched for.
   */
  function followData(): void {
    const users = getData()?.users ?? [];
    const { learnerId, chosenGuide, search } = form.getState();
    if (!users.some(({ id }) => id === learnerId)) {
      const newest = search.trim() ? undefined : users.find(isLearner);
      form.set({ learnerId: newest?.id ?? "", chosenGuide: null });
    } else if (chosenGuide === findGuideOf(getData(), learnerId)) {
      form.set({ chosenGuide: null });
    }
  }

  const chooseLearner = (learnerId: string) =>
    form.set({ learnerId, chosenGuide: null, error: "", success: "" });

  /** A search that leaves out the chosen learner takes the choice away: the next guide is for somebody else. */
  function searchLearners(search: string): void {
    const chosen = getData()?.users.find(({ id }) => id === form.getState().learnerId);
    form.set({ search });
    if (chosen && !matchesSearch(chosen, search)) chooseLearner("");
  }

  async function handleSaveGuideBinding(appId: string): Promise<void> {
    if (form.getState().isBusy) return;
    await form.startOver();
    if (!isAdministrator(services)) return form.refuse(ADMINISTRATORS_ONLY);
    const { learnerId } = form.getState();
    const guide = getGuide();
    if (!learnerId || !guide) return form.refuse("请选择练习者和对应应用的指导者");
    const data = getData();
    const learner = data?.users.find(({ id }) => id === learnerId);
    const therapist = data?.therapists.find((option) => guideKey(option) === guide);
    await form.work(async () => {
      await services.adminSetPatientAppTherapist({
        patientUserId: learnerId,
        appId,
        therapistUserId: guide,
        accessRole: "primary",
      });
      const pair =
        learner && therapist && `：${describePerson(learner)}的指导者现在是${describePerson(therapist)}`;
      form.set({ success: `${appId.toUpperCase()} 指导者绑定已更新${pair ?? ""}` });
      void reload();
    }, describeFailure("指导者绑定更新失败"));
  }

  return { form, getGuide, followData, chooseLearner, searchLearners, handleSaveGuideBinding };
}

export type GuideBinding = ReturnType<typeof createGuideBinding>;
