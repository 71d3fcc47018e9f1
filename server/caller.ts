import type { IncomingMessage } from "node:http";
import { isIPv6 } from "node:net";

const DAY_MS = 24 * 3_600_000;
/** For accounts made in the last day, oldest first: whose they are, as soon as that is known. */
const newAccounts = new Map<string, { owner?: string; madeAt: number }>();

/**
 * Whom to hold to account for a request. Anybody can open as many accounts as they like, or none: so guests, and the
 * accounts made there today, are one caller for each address. Later on an account stands for itself.
 */
export function callerOf(request: IncomingMessage, account: string | null): string {
  if (account === null) return addressOf(request);
  const made = newAccounts.get(account);
  if (!made || made.madeAt <= Date.now() - DAY_MS) return account;
  made.owner ??= addressOf(request);
  return made.owner;
}

/** After a restart nobody knows where an account was made: it is whoever's address it comes from first. */
export function noteNewAccount(account: string, owner?: string, madeAt = Date.now()) {
  for (const [old, { madeAt }] of newAccounts) {
    if (madeAt > Date.now() - DAY_MS) break;
    newAccounts.delete(old);
  }
  newAccounts.set(account, { owner, madeAt });
}

/** A proxy on this machine adds the address it was called from; whatever stands before that one came with the request. */
export function addressOf({ socket, headers }: IncomingMessage): string {
  const peer = (socket.remoteAddress ?? "").replace(/^::ffff:/, "");
  const isFromHere = peer === "::1" || peer.startsWith("127.");
  const named =
    isFromHere &&
    String(headers["x-forwarded-for"] ?? "")
      .split(",")
      .at(-1)!
      .trim();
  return networkOf(named || peer);
}

/** With IPv6 a household has not one address but all those that begin with the same four groups. */
function networkOf(address: string): string {
  if (!isIPv6(address)) return address;
  const [head = [], tail = []] = address.split("::").map((part) => part.split(":").filter(Boolean));
  const zeros = Array(Math.max(0, 8 - head.length - tail.length)).fill("0");
  return [...head, ...zeros, ...tail].slice(0, 4).join(":");
}
