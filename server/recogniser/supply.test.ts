import { createHash } from "node:crypto";
import { appendFile, mkdtemp, readdir, readFile, rm, writeFile } from "node:fs/promises";
import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createWayOut } from "../wayOut";
import { createRecogniser, type Recogniser } from ".";
import { writeToyModel } from "./toyModel";

const disk = vi.hoisted(() => ({ asked: 0, fullFrom: Infinity }));
vi.mock("../disk", async (load) => ({
  ...(await load<typeof import("../disk")>()),
  hasRoom: async () => ++disk.asked < disk.fullFrom,
}));

const engine = vi.hoisted(() => ({ runsHere: true }));
vi.mock("node:child_process", async (load) => {
  const original = await load<typeof import("node:child_process")>();
  const fork = (script: string, ...order: [string[], object]) =>
    original.fork(engine.runsHere ? script : "/no/such/program.mjs", ...order);
  return { ...original, fork };
});

type Files = Record<string, Buffer>;
type Host = (request: IncomingMessage, response: ServerResponse, file: Buffer) => void;

const bytesFrom = ({ headers }: IncomingMessage) =>
  Number(/^bytes=(\d+)-$/.exec(headers.range ?? "")?.[1] ?? 0);
const good: Host = (request, response, file) => {
  const start = bytesFrom(request);
  response.writeHead(start > 0 ? 206 : 200).end(file.subarray(start));
};
/** Each time it sends a little more, and hangs up. */
const cutsOff: Host = (request, response, file) => {
  const start = bytesFrom(request);
  response.writeHead(start > 0 ? 206 : 200, { "Content-Length": file.length - start });
  response.write(file.subarray(start, start + 1500));
  if (start + 1500 < file.length) setTimeout(() => response.destroy(), 50);
  else response.end();
};
const fallsSilent: Host = (_, response, file) => {
  response.writeHead(200, { "Content-Length": file.length });
  response.write(file.subarray(0, 1000));
};
const sendsOther: Host = (_, response, file) => response.end(Buffer.alloc(file.length, 7));
const refuses: Host = (_, response) => response.writeHead(404).end();
const PAGE = "<html>Sign in to go on</html>";
const wantsSignIn: Host = (_, response) => response.end(PAGE);
/** In pieces, and so without its size. */
const wantsSignInSlowly: Host = (_, response) => {
  response.write(PAGE);
  setTimeout(() => response.end(PAGE), 20);
};
const cannotGoOn: Host = (_, response, file) => response.end(file);

let files: Files;
let folder: string;
let servers: Server[] = [];
let recogniser: Recogniser;
beforeEach(async () => {
  const made = await mkdtemp(join(tmpdir(), "model-"));
  await writeToyModel(made);
  const names = await readdir(made);
  files = Object.fromEntries(
    await Promise.all(names.map(async (name) => [name, await readFile(join(made, name))] as const)),
  );
  await rm(made, { recursive: true });
  folder = await mkdtemp(join(tmpdir(), "recogniser-"));
});
afterEach(async () => {
  recogniser.stop();
  Object.assign(disk, { asked: 0, fullFrom: Infinity });
  engine.runsHere = true;
  for (const server of servers) server.close().closeAllConnections();
  servers = [];
  await rm(folder, { recursive: true, force: true });
});

async function serve(host: Host): Promise<string> {
  const server = createServer((request, response) =>
    host(request, response, files[request.url!.split("/").at(-1)!]!),
  );
  servers.push(server);
  await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
}

async function supply(hosts: readonly Host[], { fetches = true, isBehindProxy = false } = {}) {
  const model = Object.entries(files).map(([name, bytes]) => ({
    name,
    size: bytes.length,
    sha256: createHash("sha256").update(bytes).digest("hex"),
  }));
  const served = await Promise.all(hosts.map(serve));
  const [addresses, fetch] = isBehindProxy
    ? [["http://model.test/"], createWayOut({ http_proxy: served[0] })]
    : [served, createWayOut({})];
  recogniser = createRecogniser(folder, { model, addresses, fetch, silenceMs: 500 });
  const lines: string[] = [];
  const seen: (number | undefined)[] = [];
  const tell = (line: string) => {
    lines.push(line);
    seen.push(recogniser.state().percent);
  };
  void recogniser.start({ fetches, tell });
  return { lines, seen };
}

test.each([
  { name: "comes in one piece", hosts: [good] },
  { name: "is cut off again and again", hosts: [cutsOff] },
  { name: "falls silent, and goes on from the mirror", hosts: [fallsSilent, good] },
  { name: "is another one, and comes from the mirror", hosts: [sendsOther, good] },
  { name: "isn't there, and comes from the mirror", hosts: [refuses, good] },
  { name: "is a page for signing in, and comes from the mirror", hosts: [wantsSignIn, cutsOff] },
  { name: "is such a page in pieces", hosts: [wantsSignInSlowly, cutsOff] },
  { name: "was begun with such a page", hosts: [good, good], begun: PAGE },
  { name: "can only come from its beginning", hosts: [fallsSilent, cannotGoOn] },
  { name: "comes through a proxy on a bad line", hosts: [cutsOff], isBehindProxy: true },
])("a model that $name is whole in the end", async ({ hosts, begun, isBehindProxy }) => {
  if (begun) for (const name of Object.keys(files)) await writeFile(join(folder, `${name}.part`), begun);
  const { lines, seen } = await supply(hosts, { isBehindProxy });
  expect(recogniser.state()).toEqual({ speech: "none" });
  await expect.poll(() => lines.at(-1)).toContain("is understood");
  expect(recogniser.state()).toEqual({ speech: "ready" });
  const percents = seen.filter((percent) => percent !== undefined);
  expect(percents.length).toBeGreaterThan(0);
  expect(percents).toEqual([...percents].sort((a, b) => a - b));
  expect((await readdir(folder)).sort()).toEqual(Object.keys(files).sort());
  for (const [name, bytes] of Object.entries(files))
    expect(await readFile(join(folder, name))).toEqual(bytes);
});

test.each([
  { name: "the wrong file everywhere", hosts: [sendsOther, sendsOther], told: "next start" },
  { name: "nobody who has it", hosts: [refuses, refuses], told: "answers 404" },
  { name: "too little room", hosts: [good], fullFrom: 1, told: "to spare" },
  { name: "a disk that fills on the way", hosts: [cutsOff, good], fullFrom: 3, told: "is full" },
])("with $name one line says what to do", async ({ hosts, fullFrom = Infinity, told }) => {
  disk.fullFrom = fullFrom;
  const { lines } = await supply(hosts);
  await expect.poll(() => lines.at(-1)).toContain(told);
  expect(lines.at(-1)).toContain(folder);
  // From each address whole files, as a browser fetches them.
  expect(new Set(lines.at(-1)!.match(/http:\S+\/model\.int8\.onnx/g)).size).toBe(hosts.length);
  expect(recogniser.state()).toEqual({ speech: "none" });
  const kept = await readdir(folder);
  expect(kept.filter((name) => !name.endsWith(".part") || told === "is full")).toEqual([]);
});

test("nothing is fetched when it is turned off, and files put there by hand are taken as they are", async () => {
  const fetched = vi.fn(good);
  const { lines } = await supply([fetched], { fetches: false });
  for (const [name, bytes] of Object.entries(files)) await writeFile(join(folder, name), bytes);
  recogniser.stop();
  const again = await supply([fetched], { fetches: false });
  expect(recogniser.state()).toEqual({ speech: "ready" });
  await expect.poll(() => again.lines.at(-1)).toContain("is understood");
  expect(lines).toEqual([]);
  expect(fetched).not.toHaveBeenCalled();
});

test("a model that is still being copied by hand is waited for", async () => {
  await writeFile(join(folder, "tokens.txt"), files["tokens.txt"]!);
  const model = files["model.int8.onnx"]!;
  await writeFile(join(folder, "model.int8.onnx"), model.subarray(0, 1000));
  const { lines } = await supply([refuses]);
  for (let at = 1000; at < model.length; at += 100) {
    await appendFile(join(folder, "model.int8.onnx"), model.subarray(at, at + 100));
    await wait(100);
  }
  await expect.poll(() => lines).toEqual([expect.stringContaining("is understood")]);
});

test("a broken model is told, and promises nothing", async () => {
  await writeFile(join(folder, "tokens.txt"), "nonsense");
  await writeFile(join(folder, "model.int8.onnx"), "nonsense");
  const { lines } = await supply([good]);
  await expect.poll(() => lines.at(-1)).toContain("can't be opened");
  expect(recogniser.state()).toEqual({ speech: "none" });
});

test("where the engine doesn't run, nothing is fetched for it", async () => {
  engine.runsHere = false;
  const fetched = vi.fn(good);
  const { lines } = await supply([fetched]);
  await expect.poll(() => lines.at(-1)).toContain("doesn't run on this machine");
  expect(fetched).not.toHaveBeenCalled();
  expect(recogniser.state()).toEqual({ speech: "none" });
});
