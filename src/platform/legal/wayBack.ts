type PageLocation = Pick<Location, "pathname" | "search" | "origin">;

/** The last part of the path names the document: "/legal/privacy". */
export const readDocumentKey = (pathname: string): string => pathname.split("/").filter(Boolean).at(-1) ?? "";

export const isFromRegistration = ({ search }: PageLocation): boolean =>
  new URLSearchParams(search).get("from") === "registration";

/**
 * Where the back button leads. Anybody can write a link to this page, so only a path of this application counts: as
 * the browser would resolve it, since "/\host" and "/.//host" lead elsewhere too.
 */
export function readReturnPath({ search, origin }: PageLocation): string {
  const given = new URLSearchParams(search).get("returnTo");
  if (!given?.startsWith("/")) return "/";
  try {
    const target = new URL(given, origin);
    const isOutside = target.origin !== origin || target.pathname.startsWith("//");
    const isLegalPage = /^\/legal(\/|$)/i.test(target.pathname);
    return isOutside || isLegalPage ? "/" : target.pathname + target.search + target.hash;
  } catch {
    return "/";
  }
}

type PageWindow = {
  location: PageLocation & Pick<Location, "assign">;
  history: Pick<History, "length" | "back">;
  opener: Pick<Window, "closed" | "focus"> | null;
  close(): void;
};

/** A registration form that opened this page keeps what was typed, so the way back must not load it anew. */
export function goBack(page: PageWindow = window): void {
  const { location, history, opener } = page;
  if (!isFromRegistration(location)) location.assign(readReturnPath(location));
  else if (opener && !opener.closed) {
    opener.focus();
    page.close();
  } else if (history.length > 1) history.back();
  else location.assign(readReturnPath(location));
}
