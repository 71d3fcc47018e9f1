import { withoutSaved } from "./backgroundFields";
import type { CenterForms, CenterPage, CenterState } from "./centerState";

type PersonalDraft = {
  background: CenterForms["background"];
  uploads: CenterState["uploads"];
  /** null unless it was being edited. */
  profile: CenterForms["profile"] | null;
};

/** The latest page writes them, so that an older one's late answers undo nothing. Each is for its owner alone. */
export type DraftKeeper = { page?: CenterPage; drafts?: Map<string, PersonalDraft> };

/**
 * The practice background is a long form, and reading documents takes long: both outlast a look at another page, and the
 * sign-out that comes by itself after half an hour.
 */
export function keepDraft(page: CenterPage, keeper: DraftKeeper): void {
  keeper.drafts ??= new Map();
  const { drafts } = keeper;

  function resume(userId: string): void {
    const draft = drafts.get(userId);
    if (!draft) return;
    page.setForm("background", draft.background);
    if (draft.profile) page.setForm("profile", draft.profile);
    page.set({ uploads: draft.uploads, isEditingProfile: draft.profile !== null });
    // Whoever was reading told the page that is gone.
    for (const target of ["BACKGROUND", "ASSESSMENT"] as const) page.setUpload(target, { isReading: false });
  }

  let shownId = page.getState().user?.id;
  if (shownId) resume(shownId);
  keeper.page = page;
  page.subscribe(() => {
    if (keeper.page !== page) return;
    const { user } = page.getState();
    if (user && user.id !== shownId) {
      shownId = user.id;
      resume(user.id);
    }
    shownId = user?.id;
    if (!user) return;
    const { forms, uploads, savingBackground, isEditingProfile } = page.getState();
    // Whoever comes back before the answer would save it a second time.
    const background = savingBackground ? withoutSaved(forms.background, savingBackground) : forms.background;
    drafts.set(user.id, { background, uploads, profile: isEditingProfile ? forms.profile : null });
  });
}
