import { createPageStore, NO_MESSAGES } from "@/core";
import { type AccessServices, ADMINISTRATORS_ONLY, describeFailure, isAdministrator } from "./accessDeps";
import type { AccessCenterData, AccessCenterTherapist, AccessCenterUser } from "./types";

export const APP_ID = "aphasia";

export const isLearner = ({ role }: AccessCenterUser): boolean => role === "patient" || role === "learner";

/** Guides are chosen by their user id. */
export const guideKey = ({ userId, id }: AccessCenterTherapist): string => userId || id;

function findBoundGuide(data: AccessCenterData | null, learnerId: string): string {
  const binding = data?.guideBindings.find(
    ({ patientUserId, appId, accessRole }) =>
      patientUserId === learnerId && appId === APP_ID && accessRole === "primary",
  );
  const isKnown = data?.therapists.some((guide) => guideKey(guide) === binding?.therapistUserId);
  return (isKnown && binding?.therapistUserId) || "";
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
    return chosenGuide ?? findBoundGuide(getData(), learnerId);
  }

  /** After each load. What was chosen and not saved yet stays, unless its learner is gone. */
  function followData(): void {
    const users = getData()?.users ?? [];
    const { learnerId, chosenGuide } = form.getState();
    if (!users.some(({ id }) => id === learnerId)) {
      form.set({ learnerId: users.find(isLearner)?.id ?? "", chosenGuide: null });
    } else if (chosenGuide === findBoundGuide(getData(), learnerId)) {
      form.set({ chosenGuide: null });
    }
  }

  const chooseLearner = (learnerId: string) =>
    form.set({ learnerId, chosenGuide: null, error: "", success: "" });

  async function handleSaveGuideBinding(appId: string): Promise<void> {
    if (form.getState().isBusy) return;
    await form.startOver();
    if (!isAdministrator(services)) return form.refuse(ADMINISTRATORS_ONLY);
    const { learnerId } = form.getState();
    const guide = getGuide();
    if (!learnerId || !guide) return form.refuse("请选择练习者和对应应用的指导者");
    await form.work(async () => {
      await services.adminSetPatientAppTherapist({
        patientUserId: learnerId,
        appId,
        therapistUserId: guide,
        accessRole: "primary",
      });
      form.set({ success: `${appId.toUpperCase()} 指导者绑定已更新` });
      void reload();
    }, describeFailure("指导者绑定更新失败"));
  }

  return { form, getGuide, followData, chooseLearner, handleSaveGuideBinding };
}

export type GuideBinding = ReturnType<typeof createGuideBinding>;
