import { createHash, randomUUID } from "node:crypto";
import { isSigned, sign } from "../signatures";
import { createTurns } from "./turns";

const LIMIT = 10;
const HOUR_MS = 3_600_000;
const YEAR_S = 365 * 24 * 3600;

/** As a hosted project words it. */
const tooMany = () =>
  Response.json(
    { code: 429, error_code: "over_request_rate_limit", msg: "Request rate limit reached" },
    { status: 429 },
  );

/**
 * After ten wrong passwords in an hour an account takes no more. Devices that have signed in to it before have ten
 * tries each of their own, so that nobody else can lock their owner out.
 */
export function limitGuesses(secret: string, findPassword: (email: string) => Promise<string | undefined>) {
  // Under the stored hash of the password: a new one begins anew.
  const counts = new Map<string, { turns: ReturnType<typeof createTurns>; wrong: number[] }>();

  return async (request: Request, signIn: () => Promise<Response>): Promise<Response> => {
    const { email: typed }: { email?: unknown } = await request
      .clone()
      .json()
      .catch(() => ({}));
    if (typeof typed !== "string") return signIn();
    const email = typed.toLowerCase();
    const cookie = `device-${createHash("sha256").update(email).digest("hex").slice(0, 12)}`;
    const device = readDevice(request, cookie);

    async function compare() {
      const response = await signIn();
      if (response.ok) {
        const id = device ?? randomUUID();
        const value = `${id}.${sign(secret, cookie, id)}`;
        response.headers.append(
          "Set-Cookie",
          `${cookie}=${value}; Path=/auth/v1/token; Max-Age=${YEAR_S}; HttpOnly; SameSite=Strict`,
        );
      }
      return response;
    }

    const password = await findPassword(email);
    if (!password) return compare();
    const key = `${password} ${device}`;
    const count = counts.get(key) ?? { turns: createTurns(1), wrong: [] };
    counts.set(key, count);
    // One after the other: guesses sent at once count, too.
    return count.turns.take(async () => {
      count.wrong = count.wrong.filter((triedAt) => triedAt > Date.now() - HOUR_MS);
      if (count.wrong.length >= LIMIT) return tooMany();
      const response = await compare();
      if (response.status === 400) count.wrong.push(Date.now());
      return response;
    });
  };

  function readDevice(request: Request, cookie: string): string | null {
    const given = (request.headers.get("cookie") ?? "")
      .split("; ")
      .find((part) => part.startsWith(`${cookie}=`));
    const [id = "", signature = ""] = given?.slice(cookie.length + 1).split(".") ?? [];
    return isSigned(signature, secret, cookie, id) ? id : null;
  }
}
