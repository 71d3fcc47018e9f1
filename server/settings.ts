import { resolve } from "node:path";
import { fileURLToPath } from "node:url";
import { StartError } from "./errors";

export const PROJECT_ROOT = fileURLToPath(new URL("..", import.meta.url));

/** No secret: it only names the application, so that one build fits every data folder. */
export const PUBLIC_KEY = "sb_publishable_speech_practice_local";

export type Settings = {
  port: number;
  host: string;
  dataDir: string;
  /** Folder of the built application; null while Vite serves the sources. */
  distDir: string | null;
  /** Practice pictures and sounds that need no upload. */
  assetsDir: string;
  migrationsDir: string;
  /** The build reads the same setting: accounts sign in with addresses made up in this domain. */
  emailDomain: string;
  /** Where the operator's AI, speech and embedding services run. */
  servicesOrigin: string | null;
  /** Whether the model that understands speech is fetched where it is missing. */
  fetchesSpeechModel: boolean;
  /** A hosted backend that the operator endpoints work for, instead of the embedded one. */
  hosted: { url: string; serviceKey: string } | null;
  seedPasswords: { admin?: string; guide?: string; learner?: string };
};

type Environment = Record<string, string | undefined>;

export function readSettings(env: Environment): Settings {
  const port = Number(env.PORT || 3000);
  if (!Number.isInteger(port) || port < 0 || port > 65535) {
    throw new StartError(`PORT is "${env.PORT}", which is no port. Use a number from 1024 to 65535.`);
  }
  return {
    port,
    host: env.HOST || "127.0.0.1",
    dataDir: resolve(env.DATA_DIR || resolve(PROJECT_ROOT, ".data")),
    distDir: resolve(PROJECT_ROOT, "dist"),
    assetsDir: resolve(PROJECT_ROOT, "content-assets"),
    migrationsDir: resolve(PROJECT_ROOT, "supabase/migrations"),
    emailDomain: env.VITE_AUTH_EMAIL_DOMAIN || "accounts.example",
    servicesOrigin: env.SERVICES_ORIGIN?.replace(/\/+$/, "") || null,
    fetchesSpeechModel: env.FETCH_SPEECH_MODEL !== "false",
    hosted: readHosted(env),
    seedPasswords: {
      admin: env.SEED_ADMIN_PASSWORD || undefined,
      guide: env.SEED_GUIDE_PASSWORD || undefined,
      learner: env.SEED_LEARNER_PASSWORD || undefined,
    },
  };
}

function readHosted({ SUPABASE_URL: url, SUPABASE_SERVICE_KEY: serviceKey }: Environment) {
  if (!url && !serviceKey) return null;
  // With one of them alone the server would open an empty database of its own.
  if (!url || !serviceKey) {
    throw new StartError(
      "A hosted backend needs both SUPABASE_URL and SUPABASE_SERVICE_KEY. Set the other one too, or neither.",
    );
  }
  if (!/^https?:\/\//.test(url) || !URL.canParse(url)) {
    throw new StartError(
      `SUPABASE_URL is "${url}", which is no web address. It looks like https://name.supabase.co.`,
    );
  }
  return { url, serviceKey };
}
