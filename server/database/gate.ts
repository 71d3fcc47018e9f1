import { isUuid } from "../../src/core/accounts/ids";
import { isSigned, readClaims, sign } from "../signatures";

type Query = <Row>(text: string, params: unknown[]) => Promise<{ rows: Row[] }>;

const SIGNED_FILES = "/storage/v1/object/sign/";
/** Exactly what `signAddress` wrote: the package reads a query in ways of its own. */
const FILE_QUERY = /^\?token=([\w.-]+)&session=([0-9a-f-]*)&proof=([0-9a-f]{64})(?:&|$)/;

/** On this status a client renews its token, and so learns that its session is over. */
export const sessionOver = () =>
  Response.json(
    { code: "PGRST301", message: "The session has ended", details: null, hint: null },
    { status: 401 },
  );

const wrongAddress = () =>
  Response.json({ statusCode: "400", error: "InvalidJWT", message: "invalid signature" }, { status: 400 });

/** undefined for a caller without an account: in place of a token the package also takes a key. */
function readSession(request: Request): string | null | undefined {
  const [, token = ""] = /^Bearer\s+(.*)$/.exec(request.headers.get("authorization") ?? "") ?? [];
  if (token === "" || token.startsWith("sb_")) return undefined;
  try {
    const { session_id: id } = readClaims(token);
    return isUuid(id) ? id : null;
  } catch {
    return null;
  }
}

/**
 * The package takes a token for tables and files until its hour is up. Here it is good only while its session lives: a
 * new password must lock out whoever knew the old one.
 */
export function createGate(secret: string, query: Query) {
  // Every read asks, so the answer is kept until some session ends.
  const alive = new Set<string>();

  async function isAlive(session: string): Promise<boolean> {
    if (alive.has(session)) return true;
    const { rows } = await query("select 1 from auth.sessions where id = $1", [session]);
    if (rows.length > 0) alive.add(session);
    return rows.length > 0;
  }

  /** Players send no token: the address opens the file for as long as whoever asked for it may read it. */
  async function opensFile(search: string): Promise<boolean> {
    const [, token = "", session = "", proof = ""] = FILE_QUERY.exec(search) ?? [];
    if (!isSigned(proof, secret, token, session)) return false;
    // The operator's own.
    if (session === "") return true;
    const { bucket, sub: name } = readClaims(token);
    const { rows } = await query<{ opens: boolean }>(
      `select realtime.may_read(s.user_id, 'storage.objects', o.id) as opens
         from auth.sessions s, storage.objects o
        where s.id = $1 and o.bucket_id = $2 and o.name = $3`,
      [session, bucket, name],
    );
    return rows[0]?.opens === true;
  }

  /** In the form that the client reads. */
  async function signAddress(answer: Response, session = "") {
    const { signedUrl } = (await answer.json()) as { signedUrl: string };
    const [path, token = ""] = signedUrl.replace("/storage/v1", "").split("?token=");
    const proof = sign(secret, token, session);
    return Response.json({ signedURL: `${path}?token=${token}&session=${session}&proof=${proof}` });
  }

  return {
    async pass(request: Request, answer: () => Promise<Response>): Promise<Response> {
      const { pathname, search } = new URL(request.url);
      const isFileAddress = pathname.startsWith(SIGNED_FILES);
      if (isFileAddress && request.method !== "POST") {
        const file = (await opensFile(search)) ? await answer() : wrongAddress();
        return file.status === 500 ? wrongAddress() : file;
      }
      const session = readSession(request);
      if (pathname.startsWith("/auth/")) {
        // The package checks the session here by itself, but leaves the others signed in after a new password.
        const sent = pathname === "/auth/v1/user" && request.method === "PUT" ? request.clone() : null;
        const response = await answer();
        if (sent && response.ok && "password" in ((await sent.json()) as object)) {
          await query(
            `delete from auth.sessions other using auth.sessions own
              where own.id = $1 and other.user_id = own.user_id and other.id <> own.id`,
            [session],
          );
        }
        return response;
      }
      if (session === null || (session && !(await isAlive(session)))) return sessionOver();
      const response = await answer();
      return isFileAddress && response.ok ? signAddress(response, session) : response;
    },

    /** Some session has ended. */
    forget: () => alive.clear(),
  };
}
