import { Refusal } from "../reply";
import type { ApiCall } from "./endpoint";

const HOUR_MS = 3_600_000;
const TEXTS_AN_HOUR = 600;
/** A clinic's learners share an address. It has a limit, too, since anybody can open as many accounts as they like. */
const TEXTS_OF_AN_ADDRESS = 6000;

/** Who asks for texts, by the start of their hour, oldest first. */
const hours = new Map<string, { startedAt: number; texts: number }>();

function hourOf(name: string) {
  const hour = hours.get(name) ?? { startedAt: Date.now(), texts: 0 };
  hours.set(name, hour);
  return hour;
}

/** Guests may ask for texts, too, and the operator pays. */
export function countText({ callerId, address }: Pick<ApiCall, "callerId" | "address">) {
  for (const [name, { startedAt }] of hours) {
    if (Date.now() - startedAt < HOUR_MS) break;
    hours.delete(name);
  }
  const [own, shared] = [hourOf(callerId ?? `guests at ${address}`), hourOf(address)];
  if (own.texts >= TEXTS_AN_HOUR || shared.texts >= TEXTS_OF_AN_ADDRESS) {
    throw new Refusal(429, "这一小时里请求过多，请稍后再试");
  }
  own.texts += 1;
  shared.texts += 1;
}
