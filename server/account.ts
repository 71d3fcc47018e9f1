import { existsSync } from "node:fs";
import { join } from "node:path";
import { openDataFolder } from "./dataFolder";
import { StartError } from "./errors";
import { embeddedOperator, hostedOperator, type Operator } from "./operator";
import { makePassword } from "./seeds";
import { openDatabaseOf } from "./server";
import type { Settings } from "./settings";

const USAGE = `Name an account, and what it gets: a role (patient, therapist, family or admin) or a new password.
  npm run account mei therapist TH002
  npm run account admin01 password`;

/** As the database numbers a value that may be there only once. */
const TAKEN = "23505";

/**
 * Gives an account its role or a new password, and says so. For whoever runs the server: it is stopped meanwhile, and
 * no administrator needs to be there.
 */
export async function changeAccount(settings: Settings, args: string[]): Promise<string> {
  if (args.length < 2) throw new StartError(USAGE);
  if (settings.hosted) return change(await hostedOperator(settings.hosted), args);
  if (!existsSync(join(settings.dataDir, "database"))) {
    throw new StartError(`There is no database in ${settings.dataDir}. Choose its folder with DATA_DIR.`);
  }
  const folder = openDataFolder(settings.dataDir);
  try {
    const database = await openDatabaseOf(folder, settings);
    try {
      return await change(embeddedOperator(database, folder.secrets.secretKey), args);
    } finally {
      await database.close();
    }
  } finally {
    folder.release();
  }
}

async function change({ client, setPassword }: Operator, [username, gift, number]: string[]) {
  const unchanged = ({ message }: { message: string }) =>
    new StartError(`The account "${username}" stays as it was: ${message}`);
  const account = await client
    .from("profiles")
    .select("id, employee_id")
    .eq("username", username)
    .maybeSingle();
  if (account.error) throw unchanged(account.error);
  if (!account.data)
    throw new StartError(`There is no account "${username}". Sign it up in the application first.`);
  const { id, employee_id } = account.data;

  if (gift === "password") {
    const password = makePassword();
    await setPassword(id, password).catch((error) => Promise.reject(unchanged(error)));
    return `The new password of ${username}, shown this once: ${password}`;
  }
  // Given once more, the role leaves a guide the number.
  const { error } = await client.rpc("set_account_role", {
    p_user_id: id,
    p_role: gift,
    p_employee_id: number ?? employee_id ?? "",
  });
  if (error)
    throw unchanged(error.code === TAKEN ? { message: `${number} is another guide's number` } : error);
  return `${username} has the role "${gift}" now.`;
}
