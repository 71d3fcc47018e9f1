/** What travels over the socket, in the two versions of the protocol that client libraries speak. */
export type Message = {
  topic: string;
  event: string;
  payload: Record<string, unknown>;
  /** A reply names the message it answers. */
  ref?: string | null;
  /** Which of its joins the client means; it drops whatever was sent for an earlier one. */
  joinRef?: string | null;
};

export type Version = "1.0.0" | "2.0.0";

/** The kinds of binary frame: one to the server, one from it. */
const PUSH = 3;
const BROADCAST = 4;
const JSON_PAYLOAD = 1;
/** The length of a name stands in one byte. */
const LONGEST_NAME = 255;

/** Throws on whatever the client library would never send. */
export function readFrame(data: Buffer, isBinary: boolean): Message {
  const message = isBinary ? readPush(data) : readText(data.toString());
  const { topic, event, payload } = message;
  if (typeof topic !== "string" || typeof event !== "string" || !isObject(payload)) throw malformed();
  return message;
}

function readText(text: string): Message {
  const sent = JSON.parse(text);
  if (!Array.isArray(sent)) return { ...sent, joinRef: sent.join_ref };
  const [joinRef, ref, topic, event, payload] = sent;
  return { joinRef, ref, topic, event, payload };
}

function readPush(data: Buffer): Message {
  const [kind, ...lengths] = data.subarray(0, 6);
  const encoding = data[6];
  if (kind !== PUSH || encoding === undefined) throw malformed();
  let rest = data.subarray(7);
  const [joinRef, ref, topic, event] = lengths.map((length) => {
    const name = rest.toString("utf8", 0, length);
    rest = rest.subarray(length);
    return name;
  });
  const payload: unknown = encoding === JSON_PAYLOAD ? JSON.parse(rest.toString()) : rest;
  return { joinRef, ref, topic: topic!, event: "broadcast", payload: { type: "broadcast", event, payload } };
}

/** As it goes onto the wire. */
export type Frame = { data: Buffer; binary: boolean };

const written = new WeakMap<Message, Partial<Record<Version, Frame | null>>>();

/**
 * Written once for all who get the message. null when the client's version has no way to say it: bytes have no place in
 * JSON.
 */
export function writeFrame(message: Message, version: Version): Frame | null {
  const frames = written.get(message) ?? {};
  written.set(message, frames);
  if (frames[version] === undefined) frames[version] = write(message, version);
  return frames[version];
}

function write(message: Message, version: Version): Frame | null {
  const { joinRef = null, ref = null, topic, event, payload } = message;
  if (payload.payload instanceof Uint8Array) {
    const data = version === "1.0.0" ? null : writeBytes(topic, String(payload.event), payload.payload);
    return data && { data, binary: true };
  }
  const text = JSON.stringify(
    version === "1.0.0"
      ? { topic, event, payload, ref, join_ref: joinRef }
      : [joinRef, ref, topic, event, payload],
  );
  return { data: Buffer.from(text), binary: false };
}

function writeBytes(topic: string, event: string, payload: Uint8Array): Buffer | null {
  const names = [Buffer.from(topic), Buffer.from(event)];
  if (names.some(({ length }) => length > LONGEST_NAME)) return null;
  const header = [BROADCAST, ...names.map(({ length }) => length), 0, 0];
  return Buffer.concat([Buffer.from(header), ...names, payload]);
}

export const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

const malformed = () => new Error("malformed frame");
