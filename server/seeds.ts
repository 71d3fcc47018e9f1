/*
 * Fills a new database with an admin, a guide and a learner, and ties the learner to the guide.
 * seedOnce first looks for its mark, then clears remains, creates the accounts and sets the mark
 * last, so a start that breaks off in between is repeated from the beginning. The accounts sign up
 * and write their own profiles, while their roles are set through the operator's client.
 */
import { randomBytes } from "node:crypto";
import type { SupabaseClient } from "@supabase/supabase-js";
import type { Database } from "./database";
import { embeddedClient, type Operator } from "./operator";
import { PUBLIC_KEY, type Settings } from "./settings";

type SeedAccount = { id: string; username: string; password: string };
export type SeedAccounts = Record<"admin" | "guide" | "learner", SeedAccount>;

const SEEDS = [
  { key: "admin", username: "admin01", name: "管理员", role: "admin", employeeId: "" },
  { key: "guide", username: "guide01", name: "指导者", role: "therapist", employeeId: "TH001" },
  { key: "learner", username: "learner01", name: "练习者", role: "patient", employeeId: "" },
] as const;

const MARK = "seed accounts";

/**
 * Nine random bytes make exactly 12 characters of base64url, with no padding.
 */
export const makePassword = () => randomBytes(9).toString("base64url");

type SeedSettings = Pick<Settings, "emailDomain" | "seedPasswords">;

/** Makes the accounts of a new database; null when it has them. */
export async function seedOnce(
  database: Database,
  operator: Operator,
  settings: SeedSettings,
): Promise<SeedAccounts | null> {
  const marks = await database.sql("select 1 from supabase_migrations.seed_files where path = $1", [MARK]);
  if (marks.length > 0) return null;
  // A start that was killed half-way took its passwords along.
  const emails = SEEDS.map(({ username }) => `${username}@${settings.emailDomain}`);
  await database.sql("delete from auth.users where email = any($1)", [emails]);
  const accounts = await createSeedAccounts(database, operator, settings);
  await database.sql("insert into supabase_migrations.seed_files (path, hash) values ($1, '')", [MARK]);
  return accounts;
}

/** Made the way anybody's account is: by signing up. */
async function createSeedAccounts(
  database: Database,
  operator: Operator,
  settings: SeedSettings,
): Promise<SeedAccounts> {
  const accounts = {} as SeedAccounts;
  const clients = {} as Record<keyof SeedAccounts, SupabaseClient>;
  for (const { key, username, name, role, employeeId } of SEEDS) {
    // One client per account, so that each stays signed in as its own user; the profile is written
    // with it, and the last step needs the admin's.
    const client = embeddedClient(database, PUBLIC_KEY);
    const password = settings.seedPasswords[key] ?? makePassword();
    const { data, error } = await client.auth.signUp({
      email: `${username}@${settings.emailDomain}`,
      password,
      options: { data: { username, name } },
    });
    if (error || !data.user) throw new Error(`seed account ${username}: ${error?.message}`);
    const id = data.user.id;
    must(
      await client.from("profiles").upsert({
        id,
        username,
        name,
        avatar_seed: username,
        id_number: randomBytes(6).toString("hex"),
        age: 60,
        streak: 1,
      }),
    );
    must(
      await operator.client.rpc("set_account_role", {
        p_user_id: id,
        p_role: role,
        p_employee_id: employeeId,
      }),
    );
    accounts[key] = { id, username, password };
    clients[key] = client;
  }
  // Comes after the loop, because it needs the admin's session and the ids of the other two.
  must(
    await clients.admin.rpc("admin_set_patient_app_therapist", {
      p_patient_user_id: accounts.learner.id,
      p_app_id: "aphasia",
      p_therapist_user_id: accounts.guide.id,
    }),
  );
  return accounts;
}

/**
 * Calls of this client hand back their error instead of throwing it. Without this check a failed
 * step would pass unnoticed and the mark would still be set.
 */
function must({ error }: { error: { message: string } | null }) {
  if (error) throw new Error(`seed accounts: ${error.message}`);
}
