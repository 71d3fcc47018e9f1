import { availableParallelism } from "node:os";
import bcrypt from "bcryptjs";
import { startThread, type Thread } from "../thread";

const SCRIPT = new URL("./passwordThread.mjs", import.meta.url);

/** So many passwords are checked at once. */
export const PASSWORD_THREADS = Math.min(4, availableParallelism());

type Work = <T>(check: () => Promise<T>) => Promise<T>;

/**
 * A password takes a tenth of a second of arithmetic. The package does it where it stands, and all other requests would
 * wait; so it happens in threads of its own, and `giveWay` lets others use the database meanwhile.
 */
export function checkPasswordsAside(giveWay: Work): () => Promise<void> {
  const threads: Thread[] = [];
  let next = 0;
  const inThread = (name: "hash" | "compare") => (password: string, other: string | number) =>
    giveWay(() => {
      const index = next++ % PASSWORD_THREADS;
      threads[index] ??= startThread(SCRIPT);
      return threads[index].call(name, password, other);
    });
  Object.assign(bcrypt, { hash: inThread("hash"), compare: inThread("compare") });
  return async () => {
    await Promise.all(threads.map((thread) => thread.end()));
  };
}
