import type { AssessmentResult } from "@/assessment/reports";
import {
  type AssessmentRecord,
  getLanguagePreference,
  getUiStrings,
  isLocalId,
  isUuid,
  type UserProfile,
} from "@/core";
import { withoutSaved } from "./backgroundFields";
import type { CenterServices } from "./centerDeps";
import type { CenterPage, CenterState } from "./centerState";
import { centerText } from "./centerTexts";
import { keepDraft } from "./drafts";

const MESSAGE_MS = 5000;

type RecordList = "medicalRecords" | "assessmentRecords";

const isReport = (value: unknown): value is AssessmentResult =>
  Array.isArray((value as Partial<AssessmentResult> | null | undefined)?.subtestScores);

/** The learner's practice backgrounds and assessments; a family member keeps them for the learner. */
export function createRecordForms(page: CenterPage, services: CenterServices) {
  const { getState, set } = page;
  keepDraft(page, services.drafts);
  let changeCount = 0;

  /** Every record kept or deleted here. */
  function change(changes: Partial<Pick<CenterState, RecordList>>): void {
    changeCount += 1;
    set(changes);
  }

  /** Whose records these are: null while a family member has no learner, undefined when nobody can tell. */
  async function findOwnerId(user: UserProfile): Promise<string | null | undefined> {
    if (user.role !== "family") return user.id;
    // The device may remember a learner whose link has been removed since.
    return services.getFamilyPatientId(user.id).catch(() => user.relatedPatientId);
  }

  async function loadPersonalRecords(): Promise<void> {
    const { user } = getState();
    if (!user) return;
    const current = services.getCurrentUser();
    // The page's own copy of the user doesn't know what was saved since it opened.
    const { medicalRecords, assessmentRecords } = current?.id === user.id ? current : user;
    const ownerId = await findOwnerId(user);
    if (getState().user?.id !== user.id) return;
    set({ hasNoLearner: ownerId === null });
    if (!ownerId || !isUuid(ownerId)) {
      return set({ medicalRecords, assessmentRecords, areRecordsUnread: ownerId === undefined });
    }

    const knownChanges = changeCount;
    const stored = await services.readLearnerRecords(ownerId, 0).catch((error) => {
      console.error("[PersonalInfo] The records could not be read:", error);
      return null;
    });
    if (getState().user?.id !== user.id) return;
    // A slow answer knows nothing of what was saved while it was on its way.
    if (changeCount !== knownChanges) return loadPersonalRecords();
    const { backgroundRecords = [], assessmentRecords: storedAssessments = [] } = stored ?? {};
    // What the backend didn't take is on this device only. A background that it has got meanwhile is in both lists.
    const isUnsent = ({ id, rowId }: { id: string; rowId?: string }) =>
      isLocalId(id) && !backgroundRecords.some((arrived) => arrived.id === rowId);
    set({
      medicalRecords: [...medicalRecords.filter(isUnsent), ...backgroundRecords],
      assessmentRecords: [...assessmentRecords.filter(isUnsent), ...storedAssessments],
      areRecordsUnread: !stored,
    });
  }

  /** Why something is on this device only, as far as anybody can tell. */
  function describeLocalSave(user: UserProfile, reason = "") {
    const { sessionExpiredWarn, saveLocalSyncFailedPrefix } = getUiStrings();
    const isCloudAccount = isUuid(user.id);
    if (/会话|session|過期/i.test(reason) || (isCloudAccount && !services.isSessionKept())) {
      return { warning: sessionExpiredWarn, needsSignIn: true };
    }
    const refusal = /^云端同步失败: (.+)/.exec(reason)?.[1];
    const isOutOfReach = !refusal || /fetch|network|timeout/i.test(refusal);
    const cause = isOutOfReach ? centerText(isCloudAccount ? "noConnection" : "deviceOnly") : refusal;
    return { warning: saveLocalSyncFailedPrefix + page.explain(cause), needsSignIn: false };
  }

  /** The message goes after a while, unless there is something to do about it. */
  function report(message: { success?: string; warning?: string; needsSignIn?: boolean }): void {
    set(message);
    services.startTimer(() => {
      const { success, warning, needsSignIn } = getState();
      if (warning && needsSignIn) return;
      if (message.success && success === message.success) set({ success: "" });
      if (message.warning && warning === message.warning) set({ warning: "" });
    }, MESSAGE_MS);
  }

  /** It is saved, whether that can be loaded or not. */
  async function answerCryForHelp({ id }: UserProfile, texts: readonly string[]): Promise<void> {
    const isCantonese = getLanguagePreference().uiLanguage === "zh-HK";
    const ai = await services.loadDocumentAi().catch(() => undefined);
    if (getState().user?.id !== id || !ai || !texts.some(ai.speaksOfDespair)) return;
    set({ careNotice: ai.getCareNotice(isCantonese) });
  }

  async function saveMedicalBackground(): Promise<void> {
    const { user, forms } = getState();
    if (!user) return;
    await page.startOver();
    set({ needsSignIn: false, careNotice: "" });
    if (!Object.values(forms.background).some((text) => text.trim())) {
      return page.refuse(centerText("nothingToSave"), "clinicalDiagnosis");
    }
    await page.work(
      async () => {
        set({ savingBackground: forms.background });
        const { success, cloudSaved, error } = await services
          .saveMedicalRecord(forms.background)
          .finally(() => set({ savingBackground: null }));
        if (!success) return page.refuse(centerText("backgroundFailed"));
        if (getState().user?.id !== user.id) return;
        // The copy on the device has the record's id, by which it can be deleted.
        const saved = services.getCurrentUser()?.medicalRecords[0];
        if (saved) change({ medicalRecords: [saved, ...(getState().medicalRecords ?? [])] });
        // What was typed meanwhile stays, to be saved next.
        page.setForm("background", withoutSaved(getState().forms.background, forms.background));
        // Whoever types the same words into the next one has typed them.
        page.setUpload("BACKGROUND", { filled: {} });
        report(
          cloudSaved ? { success: getUiStrings().medicalSyncCloudSuccess } : describeLocalSave(user, error),
        );
        void answerCryForHelp(user, Object.values(forms.background));
      },
      () => centerText("backgroundFailed"),
    );
  }

  /** Throws when nobody is signed in who could keep it. */
  async function keepAssessment(content: string, done: string): Promise<void> {
    const { user } = getState();
    const record = await services.saveAssessmentRecord({ content });
    if (!record || !user) throw new Error("Nobody is signed in to keep the assessment.");
    if (getState().user?.id !== user.id) return;
    change({ assessmentRecords: [record, ...(getState().assessmentRecords ?? [])] });
    report(isUuid(user.id) && isLocalId(record.id) ? describeLocalSave(user) : { success: done });
  }

  async function deleteRecord(list: RecordList, id: string): Promise<void> {
    const remove = list === "medicalRecords" ? services.deleteMedicalRecord : services.deleteAssessmentRecord;
    await page.startOver();
    await page.work(
      async () => {
        if (!(await remove(id))) return page.refuse(centerText("notDeleted"));
        const without = <Kept extends { id: string }>(records: readonly Kept[] | null) =>
          records?.filter((record) => record.id !== id) ?? null;
        const { medicalRecords, assessmentRecords } = getState();
        change(
          list === "medicalRecords"
            ? { medicalRecords: without(medicalRecords) }
            : { assessmentRecords: without(assessmentRecords) },
        );
      },
      () => centerText("notDeleted"),
    );
  }

  async function openAssessmentReport({ assessmentData, assessmentId }: AssessmentRecord): Promise<void> {
    if (!assessmentData && !assessmentId) return;
    await page.startOver();
    await page.work(
      async () => {
        const result = assessmentData ?? (await findResult(assessmentId));
        if (isReport(result)) set({ report: result });
        else page.refuse(centerText("reportMissing"));
      },
      () => centerText("reportMissing"),
    );
  }

  async function findResult(assessmentId: string | undefined): Promise<unknown> {
    const { getAssessmentResults } = await services.loadDocumentAi();
    return (await getAssessmentResults()).find((result) => result.assessmentId === assessmentId);
  }

  return {
    loadPersonalRecords,
    saveMedicalBackground,
    keepAssessment,
    deleteRecord,
    openAssessmentReport,
    report,
  };
}

export type RecordForms = ReturnType<typeof createRecordForms>;
