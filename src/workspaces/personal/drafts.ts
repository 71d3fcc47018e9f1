import { withoutSaved } from "./backgroundFields";
import type { CenterForms, CenterPage, CenterState } from "./centerState";

type RecordsDraft = {
  userId: string;
  background: CenterForms["background"];
  uploads: CenterState["uploads"];
};

/** The latest page writes it, so that an older one's late answers undo nothing. */
export type DraftKeeper = { page?: CenterPage; draft?: RecordsDraft };

/** The practice background is a long form, and reading documents takes long: both outlast a look at another page. */
export function keepDraft(page: CenterPage, keeper: DraftKeeper): void {
  const { draft } = keeper;
  if (draft && draft.userId === page.getState().user?.id) {
    page.setForm("background", draft.background);
    page.set({ uploads: draft.uploads });
    // Whoever was reading told the page that is gone.
    for (const target of ["BACKGROUND", "ASSESSMENT"] as const) page.setUpload(target, { isReading: false });
  }
  keeper.page = page;
  page.subscribe(() => {
    if (keeper.page !== page) return;
    const { user, forms, uploads, savingBackground } = page.getState();
    // Whoever comes back before the answer would save it a second time.
    const background = savingBackground ? withoutSaved(forms.background, savingBackground) : forms.background;
    keeper.draft = user ? { userId: user.id, background, uploads } : undefined;
  });
}
