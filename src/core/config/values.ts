type ConfigKey =
  | "SUPABASE_URL"
  | "SUPABASE_ANON_KEY"
  | "ASSET_BASE_URL"
  | "AUTH_EMAIL_DOMAIN"
  | "AVATAR_URL"
  | "PARTNER_APP_ID"
  | "PARTNER_APP_ROOT";

type Environment = Record<string, string | undefined>;

const PREFIXES = ["VITE_", "NEXT_PUBLIC_", ""] as const;

/** The build's own record first; a process environment exists only when tests or tools run this in Node. */
function environments(): (Environment | undefined)[] {
  return [import.meta.env as Environment | undefined, globalThis.process?.env];
}

export function resolveConfigValue(key: ConfigKey): string {
  for (const environment of environments()) {
    for (const prefix of PREFIXES) {
      const value = environment?.[prefix + key];
      if (value) return value;
    }
  }
  return "";
}

function pageOrigin(): string {
  const origin = globalThis.window?.location?.origin;
  // Pages opened from a file or a data URL report the text "null".
  return origin && origin !== "null" ? origin : "";
}

export const BACKEND_URL = resolveConfigValue("SUPABASE_URL") || pageOrigin();

/** False selects local mode: accounts and records stay on this device. */
export const IS_BACKEND_CONFIGURED = resolveConfigValue("SUPABASE_ANON_KEY") !== "";

/** Accounts sign in by user name; the backend wants an address, so each gets a made-up one in this domain. */
export const AUTH_EMAIL_DOMAIN = resolveConfigValue("AUTH_EMAIL_DOMAIN") || "accounts.example";

/** Where generated avatars are drawn; the seed follows as a query. */
export const AVATAR_URL = resolveConfigValue("AVATAR_URL") || "/avatars/avataaars/svg";
