import type { Operator } from "../operator";
import type { Recogniser } from "../recogniser";
import type { TextService } from "../settings";
import type { ClipStore } from "../voice/clips";

export type ApiContext = {
  operator: Operator;
  servicesOrigin: string | null;
  texts: TextService | null;
  uploadSecret: string;
  /** What the local voice has spoken before. */
  clips: ClipStore;
  /** Understands speech on this machine. */
  recogniser: Recogniser;
  /** The address under which the caller reached this server. */
  origin: string;
};

type Call = ApiContext & {
  path: string;
  /** null for a guest. */
  callerId: string | null;
  /** Whom to hold to account for it, guests, too. */
  caller: string;
  /** Of the network that it comes from. */
  address: string;
  /** The body as it came. */
  sent: Buffer;
  /** Aborted when the caller leaves before there is an answer. */
  signal: AbortSignal;
};

/** Its body is never parsed on this thread, since everybody else would wait for that. */
export type RecordingCall = Call;
export type ApiCall = Call & { body: Record<string, unknown> };

export type Answer = { status?: number; body: unknown };

export type Endpoint = {
  /** POST unless it says otherwise. */
  method?: "GET";
  /** "guest": no token is needed, but a wrong one is refused. */
  token: "guest" | "valid" | "administrator";
} & (
  | { takesRecordings?: false; run(call: ApiCall): Promise<Answer> }
  /** Guests practise too, and their recordings are longer than anything else they may send. */
  | { takesRecordings: true; run(call: RecordingCall): Promise<Answer> }
);
