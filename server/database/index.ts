import { readAccount, readClaims } from "../signatures";
import { TooMuch } from "../thread";
import { refusedForBurden, refusedGuest, refusedSearch, stoppedForBurden, unavailable } from "./answers";
import { createLedger } from "./burden";
import type { Answer, DatabaseOptions } from "./engine";
import { sessionOver } from "./gate";
import { limitGuesses } from "./guesses";
import { keepDatabase, OutOfOrder } from "./keeper";
import { createLine } from "./line";
import { PASSWORD_THREADS } from "./passwords";
import type { SentRequest } from "./serve";

export type { DatabaseOptions };

export type Database = {
  /** Answers /auth/v1, /rest/v1 and /storage/v1 under the caller's own rights. */
  fetch(request: Request, by?: Asker): Promise<Response>;
  /** Says what is refused whatever it brings, so that nobody has to take it in. */
  refuseUnread(request: Head): Response | null;
  /** The account that a token belongs to, while its session lives. */
  callerId(token: string): Promise<string | null>;
  /** Runs as the owner, past every row rule: for the server's own work only. */
  sql<Row = Record<string, unknown>>(query: string, params?: unknown[]): Promise<Row[]>;
  /** Calls back with what the database's own code sends by `pg_notify`. */
  listen(channel: string, onPayload: (payload: string) => void): Promise<void>;
  /** Everything in it, to start another one from. */
  snapshot(): Promise<Uint8Array>;
  close(): Promise<void>;
};

type Head = Pick<Request, "url" | "method" | "headers">;

type Asker = {
  /** Who is held to account: they wait for themselves, and others not for them. */
  caller: string;
  hasLeft?(): boolean;
};
/** The server itself, and whoever has its secret key: never held up, and never refused. */
const OPERATOR = "the operator";

const AT_ONCE = 12;
const OUT_OF_ORDER = "服务器暂时无法读取或保存数据，请稍后重试";

/** Anybody may call these without an account, for one exact match: nothing in the address may search their answers. */
const GUESTS_FUNCTIONS =
  /^\/rest\/v1\/rpc\/(username_exists|find_guide_by_employee_id|check_family_registration_code|submit_password_reset_request)$/;
const ARGUMENTS = /^(\?p_\w+=[^&;]*(&p_\w+=[^&;]*)*)?$/;
/** Guests find nothing in the tables, but to make sense of a long question takes the database seconds. */
const GUESTS_LONGEST = 2000;
/** In bytes: names, codes, and what somebody tells about themselves when they sign up. */
export const LONGEST_FORM = 16_000;
export const isForm = (pathname: string) => pathname.startsWith("/auth/") || GUESTS_FUNCTIONS.test(pathname);

const READS = ["GET", "HEAD", "OPTIONS"];

export async function openDatabase(options: DatabaseOptions): Promise<Database> {
  let told = "";
  /** Every request would say the same. */
  function tell(line: string) {
    if (line !== told) console.error(`[server] ${line}`);
    told = line;
  }

  const ledger = createLedger(options.patienceMs);
  const keeper = await keepDatabase(options, {
    onBurden({ caller }, burden) {
      if (caller !== OPERATOR) ledger.charge(caller, burden);
    },
    tell,
  });
  const standInLine = createLine({
    atOnce: AT_ONCE,
    async rest(caller) {
      const ms = ledger.isRefused(caller) ? 0 : ledger.restMs(caller);
      if (ms > 0) await new Promise((rested) => setTimeout(rested, ms).unref());
    },
  });
  // Hundreds of people who sign in at once wait for each other; nobody else waits for them.
  const signIns = createLine({ atOnce: PASSWORD_THREADS, ofEach: PASSWORD_THREADS });

  const sql = <Row>(query: string, params: unknown[] = []) => keeper.call<Row[]>("query", query, params);
  const limitTries = limitGuesses(options.tokenSecret, async (email) => {
    const find = "select encrypted_password as password from auth.users where email = $1";
    return (await sql<{ password: string }>(find, [email]))[0]?.password;
  });

  async function ask(sent: SentRequest): Promise<Response> {
    try {
      const { body, ...answer } = await keeper.call<Answer>("fetch", sent);
      return new Response(body.length ? body : null, answer);
    } catch (error) {
      if (error instanceof TooMuch) return stoppedForBurden();
      if (!(error instanceof OutOfOrder)) throw error;
      tell(`The database stopped. ${error.message}`);
      return unavailable(OUT_OF_ORDER, "57P03");
    }
  }

  const isOperator = (headers: Headers) =>
    headers.get("apikey") === options.secretKey ||
    headers.get("authorization") === `Bearer ${options.secretKey}`;

  function refuseUnread({ url, method, headers }: Head): Response | null {
    const { pathname, search } = new URL(url);
    if (GUESTS_FUNCTIONS.test(pathname) && !ARGUMENTS.test(search)) return refusedSearch();
    if (isOperator(headers)) return null;
    const bearer = headers.get("authorization") ?? "";
    // In place of a token the client library sends the public key.
    const isGuest = /^(Bearer sb_.*)?$/i.test(bearer);
    if (!READS.includes(method) && !isForm(pathname)) {
      if (isGuest) return refusedGuest();
      if (!readAccount(bearer, options.tokenSecret)) return sessionOver();
    }
    const isLong = pathname.startsWith("/rest/") && search.length > GUESTS_LONGEST;
    return isGuest && isLong ? refusedSearch() : null;
  }

  return {
    refuseUnread,
    async fetch(request, { caller: asker, hasLeft = () => false } = { caller: OPERATOR }) {
      const caller = isOperator(request.headers) ? OPERATOR : asker;
      const { pathname, search } = new URL(request.url);
      const isRead = READS.includes(request.method);
      // Asked only to learn whether somebody is there.
      if (request.method === "HEAD" && /^\/rest\/v1\/?$/.test(pathname)) return new Response();
      const refusal = refuseUnread(request);
      if (refusal) return refusal;
      // Of somebody who keeps the database busy, or of a newcomer at the same address: neither is held up.
      const isShort = isForm(pathname);
      // Whatever isn't exactly a renewal counts: the package reads a query in ways of its own.
      const isSignIn =
        pathname === "/auth/v1/signup" ||
        (pathname === "/auth/v1/token" && search !== "?grant_type=refresh_token");

      const copy = isSignIn ? request.clone() : request;
      const body = copy.body && new Uint8Array(await copy.arrayBuffer());
      if (isShort && body && body.length > LONGEST_FORM) return refusedSearch();

      const sent: SentRequest = {
        url: request.url,
        method: request.method,
        headers: [...request.headers],
        body,
        caller,
      };
      const answer = async () => {
        // What somebody has sent to be stored is stored, though the page that sent it has been closed.
        if ((isRead || isSignIn) && hasLeft()) return new Response(null, { status: 499 });
        if (!isShort && ledger.isRefused(caller)) return refusedForBurden();
        return ask(sent);
      };
      if (isSignIn) return limitTries(request, () => signIns(caller, answer));
      // Signed in they stay, however long they have to wait: what their devices hold is sent later.
      return standInLine(isShort ? `${caller}'s forms` : caller, answer);
    },
    async callerId(token) {
      const account = readAccount(`Bearer ${token}`, options.tokenSecret);
      const find = "select 1 from auth.sessions where id = $1 and user_id = $2";
      const isAlive = account && (await sql(find, [readClaims(token).session_id, account])).length > 0;
      return isAlive ? account : null;
    },
    sql,
    listen: keeper.listen,
    snapshot: () => keeper.call("snapshot"),
    close: keeper.close,
  };
}
