/*
 * Runs the program from its command line: it deletes the local data, changes an account, or starts
 * the server, either with the built application or with live reload. Settings are read first,
 * since every one of these paths needs them. Once the server runs, its address is printed and the
 * slower preparations follow.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import { createInterface } from "node:readline/promises";
import { changeAccount } from "./account";
import {
  buildWhenNeeded,
  chooseLocalBackend,
  describeMissingBuild,
  drawPictures,
  recordSounds,
} from "./build";
import { deleteData } from "./dataFolder";
import { StartError } from "./errors";
import { createTeller } from "./recogniser/teller";
import { type RunningServer, startServer } from "./server";
import { loadSettingFiles, PROJECT_ROOT, readSettings, type Settings } from "./settings";

export async function main(args: string[]) {
  // From the first moment on: the first process of a container ignores every signal that it doesn't handle.
  let server: RunningServer | undefined;
  // The callback reads `server` only when a signal comes. Before the start is complete there is
  // nothing to stop, and the process ends at once.
  stopWhenTold(async () => server?.stop());
  try {
    loadSettingFiles(".env.local", ".env");
    const settings = readSettings(process.env);
    // `--reset` counts at any position and goes before the rest, while `--account` must come
    // first. Awaiting inside the `try` lets a `StartError` from either reach the catch below.
    if (args.includes("--reset")) return await reset(settings);
    if (args[0] === "--account") return console.log(await changeAccount(settings, args.slice(1)));
    server = args.includes("--dev") ? await startWithLiveReload(settings) : await start(settings);
    announce(server, settings);
    // Not awaited, so the recogniser gets ready while the server already answers.
    void server.recogniser.start({
      fetches: settings.fetchesSpeechModel,
      tell: createTeller(process.stdout),
    });
    if (!settings.hosted) await recordSounds();
  } catch (error) {
    if (!(error instanceof StartError)) throw error;
    console.error(error.message);
    process.exit(1);
  }
}

async function start(settings: Settings) {
  const { hosted, distDir } = settings;
  // Whoever runs this in front of a hosted backend builds the application for that one, with settings of their own.
  const missing = hosted && distDir && (await describeMissingBuild(distDir, hosted.url));
  // A missing build for a hosted backend is only reported, and the server starts all the same; for
  // the embedded one it is built here.
  if (missing) console.error(missing);
  else if (!hosted && distDir) await buildWhenNeeded(distDir);
  return startServer(settings);
}

async function startWithLiveReload(settings: Settings) {
  chooseLocalBackend();
  await drawPictures();
  const { createServer } = await import("vite");
  // The server and Vite need each other: Vite's reload uses `server.http`, and the server's
  // fallback uses Vite's middlewares. So the server starts first and answers 503 until this is
  // set.
  let serveSource: ((request: IncomingMessage, response: ServerResponse) => void) | undefined;
  const server = await startServer(settings, {
    fallback: (request, response) => {
      if (serveSource) serveSource(request, response);
      else response.writeHead(503, { "Retry-After": "1" }).end();
    },
  });
  const vite = await createServer({
    root: PROJECT_ROOT,
    server: { middlewareMode: true, hmr: { server: server.http } },
  });
  serveSource = vite.middlewares;
  return { ...server, stop: () => vite.close().then(server.stop) };
}

function announce(server: RunningServer, { seedPasswords }: Settings) {
  console.log(`\n  ${server.origin}\n`);
  if (!server.newAccounts) return;
  console.log("  New accounts. Passwords are shown this once:");
  for (const [key, { username, password }] of Object.entries(server.newAccounts)) {
    // A password that came from the settings is not printed.
    const isGiven = seedPasswords[key as keyof typeof seedPasswords] !== undefined;
    console.log(`  ${username.padEnd(12)}${isGiven ? "(as set)" : password}`);
  }
  console.log("");
}

const LOOK_MS = 500;

function stopWhenTold(stop: () => Promise<void>) {
  let isStopping = false;
  const end = () => {
    // A second signal doesn't wait for a stop that hangs.
    if (isStopping) process.exit(1);
    isStopping = true;
    stop().then(
      () => process.exit(0),
      () => process.exit(1),
    );
  };
  for (const signal of ["SIGINT", "SIGTERM"] as const) process.on(signal, end);
  if (!process.env.npm_lifecycle_event) return;
  // npm runs this in a shell, which ends on a signal without passing it on.
  const { ppid } = process;
  // When the shell has ended, the process gets another parent, which is taken as the signal to
  // stop.
  const watching = setInterval(() => {
    if (process.ppid === ppid) return;
    clearInterval(watching);
    // If a signal did arrive as well, calling `end` again would count as the second one and cut
    // the stop short.
    if (!isStopping) end();
  }, LOOK_MS).unref();
}

async function reset({ dataDir }: Settings) {
  const prompt = createInterface({ input: process.stdin, output: process.stdout });
  const question = `Delete every account, record and recording in ${dataDir}? Type "yes": `;
  // A question stays unanswered when the input closes, so closing counts as an empty answer, and
  // nothing is deleted.
  const answer = await Promise.race([
    prompt.question(question),
    new Promise<string>((resolve) => prompt.once("close", () => resolve(""))),
  ]);
  prompt.close();
  if (answer.trim().toLowerCase() !== "yes") {
    console.log("\nNothing was deleted.");
    return;
  }
  deleteData(dataDir);
  console.log("Deleted. The next start makes a new database.");
}
