import type { NO_GUIDE } from "../access/guideBinding";

type Wish = {
  tab?: "guides" | "security";
  learner?: string;
  /** Lists the learners whom nobody guides, to choose several at once. */
  guide?: typeof NO_GUIDE;
};

/** Accounts, guides and passwords are changed there only; it is a page of its own, so the whole page is loaded. */
export function openAccessCenter(wish: Wish = {}): void {
  const query = new URLSearchParams(Object.entries(wish)).toString();
  window.location.assign(`/access${query && `?${query}`}`);
}
