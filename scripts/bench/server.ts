/*
 * Measures the server from outside: how long a start takes, how many reads a guide gets through,
 * and what measureLearners finds on a running one. startInFolder starts the program with a data
 * folder and a free port and returns once it answers; whoever calls it has to stop it before
 * removing the folder. The three parts run one after another, so that none slows down the next.
 */
import { spawn } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { createServer } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { signIn } from "../../server/testClients";
import { startTestServer } from "../../server/testing";
import { measureLearners } from "./learners";
import type { BenchLine } from "./line";

/**
 * Lets the system pick a port and gives it back before handing on the number, as the server could
 * not listen on it otherwise.
 */
const freePort = () =>
  new Promise<number>((resolve) => {
    const server = createServer().listen(0, "127.0.0.1", () => {
      const address = server.address();
      server.close(() => resolve(typeof address === "object" && address ? address.port : 0));
    });
  });

/** `npm start` of a built project, until its first answer. */
export async function startInFolder(folder: string) {
  const started = performance.now();
  const port = String(await freePort());
  const origin = `http://127.0.0.1:${port}`;
  const server = spawn(process.execPath, ["scripts/start.mjs"], {
    env: { ...process.env, PORT: port, DATA_DIR: folder },
    stdio: "ignore",
  });
  // Listens from the start, so that an exit before stop() is called is noticed too.
  const ended = new Promise((resolve) => server.once("exit", resolve));
  for (;;) {
    // A refused connection becomes null and counts as not ready, as does an answer with an error
    // status. The pause of 25 ms limits how finely the start is timed.
    const answer = await fetch(origin).catch(() => null);
    if (answer?.ok) break;
    await new Promise((resolve) => setTimeout(resolve, 25));
  }
  return {
    origin,
    seconds: (performance.now() - started) / 1000,
    // Returns only after the process has ended, so the folder can be used again or removed.
    async stop() {
      server.kill("SIGTERM");
      await ended;
    },
  };
}

async function coldStart(): Promise<BenchLine> {
  const folder = mkdtempSync(join(tmpdir(), "bench-start-"));
  const start = async () => {
    const { seconds, stop } = await startInFolder(folder);
    await stop();
    return seconds;
  };
  // The order matters: the first start meets an empty folder, the second one what the first left
  // there.
  const first = await start();
  const later = await start();
  rmSync(folder, { recursive: true, force: true });
  return {
    name: "npm start until it answers",
    value: `${later.toFixed(1)} s (${first.toFixed(1)} s at the first start)`,
    goal: "5 s",
  };
}

/** A guide reading the training history of the own learners: the rule with the most joins. */
async function reads(): Promise<BenchLine> {
  const server = await startTestServer();
  try {
    const { client: guide } = await signIn(server, server.accounts.guide);
    await server.sql(
      `insert into aphasia_training_history (user_id, module, total_score)
       select $1, '图片命名', n from generate_series(1, 200) n`,
      [server.accounts.learner.id],
    );
    const read = () => guide.from("aphasia_training_history").select("*").order("date").limit(20);
    // One read goes ahead of the clock, so that the cost of the first request is not counted.
    await read();
    const started = performance.now();
    let count = 0;
    while (performance.now() - started < 2000) {
      const { data, error } = await read();
      // With 200 rows stored and a limit of 20, anything else is an error. Without this check,
      // rows hidden by the rules would pass for quick reads.
      if (error || data.length !== 20)
        throw new Error(`the guide reads ${data?.length} rows: ${error?.message}`);
      count++;
    }
    // The loop runs for about two seconds, hence the half: 900 reads give 450 /s.
    return { name: "reads through the row rules", value: `${Math.round(count / 2)} /s` };
  } finally {
    await server.stop();
  }
}

async function learners(): Promise<BenchLine[]> {
  const folder = mkdtempSync(join(tmpdir(), "bench-learners-"));
  const { origin, stop } = await startInFolder(folder);
  // The folder was empty, so this file can be read only after the start.
  const { secretKey } = JSON.parse(readFileSync(join(folder, "secrets.json"), "utf8"));
  const lines = await measureLearners(origin, secretKey);
  await stop();
  rmSync(folder, { recursive: true, force: true });
  return lines;
}

export const benchServer = async (): Promise<BenchLine[]> => [
  await coldStart(),
  await reads(),
  ...(await learners()),
];
