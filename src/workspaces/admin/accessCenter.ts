/** Accounts, guides and passwords are changed there only; it is a page of its own, so the whole page is loaded. */
export const openAccessCenter = (): void => window.location.assign("/access");
