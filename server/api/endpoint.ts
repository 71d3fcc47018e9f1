import type { Operator } from "../operator";
import type { ClipStore } from "../voice/clips";

export type ApiContext = {
  operator: Operator;
  servicesOrigin: string | null;
  uploadSecret: string;
  /** What the local voice has spoken before. */
  clips: ClipStore;
  /** The address under which the caller reached this server. */
  origin: string;
};

export type ApiCall = ApiContext & {
  path: string;
  body: Record<string, unknown>;
  /** null for a guest. */
  callerId: string | null;
  /** Whom to hold to account for it, guests, too. */
  caller: string;
};

export type Endpoint = {
  /** "guest": no token is needed, but a wrong one is refused. */
  token: "guest" | "valid" | "administrator";
  /** Guests practise too, and their recordings are longer than anything else they may send. */
  takesRecordings?: boolean;
  run(call: ApiCall): Promise<{ status?: number; body: unknown }>;
};
