import { CENTER_SERVICES, type CenterServices } from "./centerDeps";
import { createCenterPage } from "./centerState";
import { centerText } from "./centerTexts";
import { createDocumentForms } from "./documentForms";
import { createGuestForms } from "./guestForms";
import { createProfileForms } from "./profileForms";
import { createRecordForms } from "./recordForms";

/** The personal center without its screen: who is shown, what is typed and what each button does. */
export function createPersonalCenter(given: Partial<CenterServices> = {}) {
  const services: CenterServices = { ...CENTER_SERVICES, ...given };
  const page = createCenterPage(services.getCurrentUser());
  const { getState, set } = page;

  const { keepAssessment, report, ...recordForms } = createRecordForms(page, services);

  const isStillShown = (userId: string) => getState().user?.id === userId;

  async function loadPersonalHistory(): Promise<void> {
    const { user } = getState();
    if (!user) return;
    // On a poor line the backend's answer takes long; what the device knows is there at once.
    const shown = getState().history ?? [];
    const newer = services
      .readLocalHistory()
      .filter(({ userId, date }) => userId === user.username && date > (shown[0]?.date ?? ""));
    if (newer.length > 0) set({ history: [...newer, ...shown] });
    const { records, isUnread } = await services
      .readHistory()
      .catch(() => ({ records: getState().history ?? [], isUnread: true }));
    if (isStillShown(user.id)) set({ history: records, isHistoryUnread: isUnread });
  }

  async function refreshUser(): Promise<void> {
    const refreshed = await services.refreshUserProfile().catch(() => null);
    // An answer that comes late must neither bring back a user who has left nor undo what is being typed.
    if (refreshed && isStillShown(refreshed.id)) {
      if (getState().isEditingProfile) set({ user: refreshed });
      else page.showUser(refreshed);
    }
  }

  async function open(): Promise<void> {
    if (!getState().user) return;
    await Promise.all([refreshUser(), recordForms.loadPersonalRecords(), loadPersonalHistory()]);
  }

  /** What belongs to an account that has just been signed in or made. */
  function loadAccount(): void {
    void loadPersonalHistory();
    void recordForms.loadPersonalRecords();
  }

  async function clearRecords(): Promise<void> {
    await page.startOver();
    await page.work(
      async () => {
        if (!(await services.clearHistory())) return page.refuse(centerText("notDeleted"));
        set({ history: [] });
        // What the backend has kept shows again.
        await loadPersonalHistory();
      },
      () => centerText("notDeleted"),
    );
  }

  async function signOutPersonalCenter(): Promise<void> {
    await page.work(services.logoutUser, (reason) => reason);
    page.showGuest();
  }

  /**
   * The application also signs out by itself, to protect the account, and another tab may sign somebody else in: the
   * first account's data must not stay on the screen.
   */
  function followSignOut(): void {
    const { user } = getState();
    const current = services.getCurrentUser();
    if (!user || current?.id === user.id) return;
    page.showGuest();
    if (!current) return;
    page.showUser(current);
    loadAccount();
  }

  return {
    getState,
    subscribe: page.subscribe,
    set,
    setForm: page.setForm,
    refuse: page.refuse,
    open,
    loadPersonalHistory,
    clearRecords,
    signOutPersonalCenter,
    followSignOut,
    ...createGuestForms(page, services, loadAccount),
    ...createProfileForms(page, services),
    ...recordForms,
    ...createDocumentForms(page, services, { keepAssessment, report }),
  };
}

export type PersonalCenter = ReturnType<typeof createPersonalCenter>;
