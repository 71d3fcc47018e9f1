/*
 * Checks which requests leave through a proxy, using two local servers: one plays the proxy and
 * records what it is asked for, the other answers in place of whatever lies outside. The table
 * runs createWayOut directly with small environments and compares the record; the last test sends
 * a chat request through a whole test server. Both empty the shared record before they act.
 */
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { postJson } from "./testClients";
import { startTestServer } from "./testing";
import { createWayOut } from "./wayOut";

/** What the proxy was asked for. No name is looked up: whatever it is asked for lies with the service. */
const asked: string[] = [];
const service = createServer((_, response) =>
  response.end(JSON.stringify({ choices: [{ message: { content: "您好" } }] })),
);
const proxy = createServer(({ url, method }, response) => {
  asked.push(url!);
  void fetch(`${serviceOrigin}/`, { method }).then(async (answer) => response.end(await answer.text()));
});
proxy.on("connect", ({ url }, client) => {
  asked.push(`tunnel to ${url}`);
  // Refusing the tunnel makes the https request fail, which is enough: the table looks only at the
  // record.
  client.end("HTTP/1.1 502 Bad Gateway\r\n\r\n");
});

let serviceOrigin: string;
let proxyOrigin: string;
const open = async (server: Server) => {
  // Port 0 lets the system pick a free one, so the address can be read only once the server
  // listens.
  await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
};
beforeAll(async () => {
  [serviceOrigin, proxyOrigin] = [await open(service), await open(proxy)];
});
afterAll(() => {
  vi.unstubAllEnvs();
  // Connections kept alive could otherwise hold a server open after close().
  for (const server of [service, proxy]) server.close().closeAllConnections();
});

const bare = () => proxyOrigin.replace("http://", "");
const here = () => `${serviceOrigin}/here`;

test.each([
  {
    name: "https",
    // Functions, because the table is built before beforeAll has opened the servers and filled in
    // the origins.
    env: () => ({ HTTPS_PROXY: proxyOrigin }),
    to: () => "https://a.test/b",
    by: ["tunnel to a.test:443"],
  },
  {
    name: "https, named in lower case and without a scheme",
    env: () => ({ https_proxy: bare() }),
    to: () => "https://a.test/b",
    by: ["tunnel to a.test:443"],
  },
  {
    name: "http",
    env: () => ({ http_proxy: proxyOrigin }),
    to: () => "http://a.test/b",
    by: ["http://a.test/b"],
  },
  {
    name: "an address that goes without",
    env: () => ({ http_proxy: proxyOrigin, NO_PROXY: "b.test, .a.test" }),
    to: () => "http://x.a.test/b",
    by: [],
  },
  { name: "this machine", env: () => ({ HTTP_PROXY: proxyOrigin }), to: here, by: [] },
  {
    name: "this machine by name",
    env: () => ({ HTTP_PROXY: proxyOrigin }),
    to: () => here().replace("127.0.0.1", "localhost"),
    by: [],
  },
  { name: "no proxy", env: () => ({}), to: here, by: [] },
])("$name: by way of the proxy? $by", async ({ env, to, by }) => {
  asked.length = 0;
  await createWayOut(env())(to()).catch(() => {});
  expect(asked).toEqual(by);
});

test("texts come through the proxy", async () => {
  // fetchOutside reads process.env at its first call and keeps the result, so the variable has to
  // stand before that.
  vi.stubEnv("HTTP_PROXY", proxyOrigin);
  asked.length = 0;
  const server = await startTestServer({ env: { CHAT_URL: "http://chat.test/v1", CHAT_MODEL: "m" } });
  const messages = [{ role: "user", content: "你好" }];
  const { status } = await postJson(`${server.origin}/api/ai/text`, { messages });
  await server.stop();
  expect(status).toBe(200);
  expect(asked).toEqual(["http://chat.test/v1/chat/completions"]);
});
