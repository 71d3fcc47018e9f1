/*
 * Checks whom a request is put down to: the network address for guests and new accounts, the
 * account itself later on. Requests are bare objects with only a socket address and one header.
 */
import type { IncomingMessage } from "node:http";
import { afterEach, expect, test, vi } from "vitest";
import { callerOf, noteNewAccount } from "./caller";

const request = (remoteAddress: string, forwarded?: string) =>
  ({ socket: { remoteAddress }, headers: { "x-forwarded-for": forwarded } }) as unknown as IncomingMessage;
afterEach(() => void vi.useRealTimers());

// In the last row two groups stand before the gap and five after it. One zero fills it, and the
// first four groups are 2001:db8:0:7.
test.each([
  { name: "straight from the network", from: ["192.168.1.7"], caller: "192.168.1.7" },
  { name: "the same, as IPv6 writes it", from: ["::ffff:192.168.1.7"], caller: "192.168.1.7" },
  { name: "through the proxy on this machine", from: ["127.0.0.1", "203.0.113.5"], caller: "203.0.113.5" },
  { name: "with made-up addresses before it", from: ["::1", "1.1.1.1, 203.0.113.5"], caller: "203.0.113.5" },
  { name: "a made-up header without a proxy", from: ["203.0.113.5", "1.1.1.1"], caller: "203.0.113.5" },
  { name: "one of a household's many addresses", from: ["2001:db8:0:7::1"], caller: "2001:db8:0:7" },
  { name: "another of them", from: ["2001:db8::7:a:b:c:d"], caller: "2001:db8:0:7" },
] as const)("a guest's address: $name", ({ from: [peer, forwarded], caller }) => {
  expect(callerOf(request(peer, forwarded), null)).toBe(caller);
});

test.each([
  { name: "that made it", owner: callerOf(request("203.0.113.5"), null) },
  { name: "it comes from first, after a restart", owner: undefined },
])("an account counts as the address $name, for a day, then as itself", ({ owner }) => {
  vi.useFakeTimers({ toFake: ["Date"] });
  // The list of new accounts outlives a test, so this replaces the entry that the case before left
  // for the same name.
  noteNewAccount("mei", owner);
  // With no owner noted, the first request settles it, and the later one from elsewhere doesn't
  // change it.
  if (!owner) callerOf(request("203.0.113.5"), "mei");
  const elsewhere = request("198.51.100.9");
  expect(callerOf(elsewhere, "mei")).toBe("203.0.113.5");
  expect(callerOf(elsewhere, "lan")).toBe("lan");
  // Exactly a day is already too old, as the limit itself counts as past.
  vi.advanceTimersByTime(24 * 3_600_000);
  expect(callerOf(elsewhere, "mei")).toBe("mei");
});
