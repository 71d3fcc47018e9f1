import { randomBytes } from "node:crypto";
import type { SupabaseClient } from "@supabase/supabase-js";
import type { Database } from "./database";
import { embeddedClient, type Operator } from "./operator";
import { PUBLIC_KEY, type Settings } from "./settings";

export type SeedAccount = { id: string; username: string; password: string };
export type SeedAccounts = Record<"admin" | "guide" | "learner", SeedAccount>;

const SEEDS = [
  { key: "admin", username: "admin01", name: "管理员", role: "admin", employeeId: "" },
  { key: "guide", username: "guide01", name: "指导者", role: "therapist", employeeId: "TH001" },
  { key: "learner", username: "learner01", name: "练习者", role: "patient", employeeId: "" },
] as const;

/** The accounts of an empty database, made the way anybody's are: by signing up. */
export async function createSeedAccounts(
  database: Database,
  operator: Operator,
  settings: Pick<Settings, "emailDomain" | "seedPasswords">,
): Promise<SeedAccounts> {
  const accounts = {} as SeedAccounts;
  const clients = {} as Record<keyof SeedAccounts, SupabaseClient>;
  for (const { key, username, name, role, employeeId } of SEEDS) {
    const client = embeddedClient(database, PUBLIC_KEY);
    const password = settings.seedPasswords[key] ?? randomBytes(9).toString("base64url");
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
  must(
    await clients.admin.rpc("admin_set_patient_app_therapist", {
      p_patient_user_id: accounts.learner.id,
      p_app_id: "aphasia",
      p_therapist_user_id: accounts.guide.id,
    }),
  );
  return accounts;
}

function must({ error }: { error: { message: string } | null }) {
  if (error) throw new Error(`seed accounts: ${error.message}`);
}
