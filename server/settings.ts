import { existsSync } from "node:fs";
import { resolve } from "node:path";
import { fileURLToPath } from "node:url";
import { StartError } from "./errors";

export const PROJECT_ROOT = fileURLToPath(new URL("..", import.meta.url));

/** No secret: it only names the application, so that one build fits every data folder. */
export const PUBLIC_KEY = "sb_publishable_speech_practice_local";

/** How the names of those settings begin that the build takes in. */
export const BUILD_SETTINGS = ["VITE_", "NEXT_PUBLIC_", "CLOUD_ROOM_"];

/** Takes in settings from files. What is set already comes first. */
export function loadSettingFiles(...names: string[]) {
  for (const name of names) {
    const file = resolve(PROJECT_ROOT, name);
    if (existsSync(file)) process.loadEnvFile(file);
  }
}

/** Any service with the usual chat interface. */
export type TextService = { url: string; key: string | null; model: string; pictureModel: string };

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
  /** Who writes and judges texts where those services don't. */
  texts: TextService | null;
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
    texts: readTexts(env),
    hosted: readHosted(env),
    seedPasswords: {
      admin: env.SEED_ADMIN_PASSWORD || undefined,
      guide: env.SEED_GUIDE_PASSWORD || undefined,
      learner: env.SEED_LEARNER_PASSWORD || undefined,
    },
  };
}

const isWebAddress = (text: string) => /^https?:\/\//.test(text) && URL.canParse(text);

function readTexts({ CHAT_URL, CHAT_KEY, CHAT_MODEL, CHAT_PICTURE_MODEL }: Environment): TextService | null {
  if (!CHAT_URL) return null;
  if (!isWebAddress(CHAT_URL)) {
    throw new StartError("CHAT_URL is no web address. It looks like https://api.example.com/v1.");
  }
  if (!CHAT_MODEL) throw new StartError("CHAT_URL needs CHAT_MODEL too: the name of the model to ask.");
  const url = new URL(CHAT_URL);
  // Services name either the one address or the folder that it lies in.
  url.pathname = url.pathname.replace(/\/*(chat\/completions\/*)?$/, "/chat/completions");
  return {
    url: url.href,
    key: CHAT_KEY?.trim() || null,
    model: CHAT_MODEL,
    pictureModel: CHAT_PICTURE_MODEL || CHAT_MODEL,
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
  if (!isWebAddress(url)) {
    throw new StartError(
      `SUPABASE_URL is "${url}", which is no web address. It looks like https://name.supabase.co.`,
    );
  }
  return { url, serviceKey };
}
