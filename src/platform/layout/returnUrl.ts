/** Where the back button of the registration page leads: a page of ours, and never to another registration. */
export function getTrustedAppReturnUrl(page: Pick<Location, "origin" | "search">, trusted: string[]): string {
  const home = `${page.origin}/`;
  for (const candidate of [new URLSearchParams(page.search).get("returnUrl"), home]) {
    if (!candidate) continue;
    try {
      const url = new URL(candidate, page.origin);
      if (trusted.includes(url.origin) && !url.pathname.startsWith("/register")) return url.href;
    } catch (error) {
      console.warn("[AphasiaNativeMobileUi] Ignored invalid return URL.", error);
    }
  }
  return home;
}
