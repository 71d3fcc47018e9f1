import { resolveConfigValue } from "@/core";

type SourceApp = { id: string; root: string };

const OWN_APP: SourceApp = { id: "aphasia", root: "/" };

/** Another application on the same origin that sends its newcomers here. */
const PARTNER_APP: SourceApp = {
  id: resolveConfigValue("PARTNER_APP_ID"),
  root: resolveConfigValue("PARTNER_APP_ROOT") || "/",
};

export const resolveSourceApp = (from: string | null, partner = PARTNER_APP): SourceApp =>
  from && from === partner.id ? partner : OWN_APP;

/** Where the way back leads. An address elsewhere is not followed: it could be anybody's copy of the sign-in. */
export function resolveReturnTarget(source: SourceApp, returnUrl: string | null, origin: string): string {
  const root = new URL(source.root, origin).href;
  try {
    const { href } = new URL(returnUrl || root, origin);
    return href.startsWith(`${origin}/`) ? href : root;
  } catch {
    return root;
  }
}
