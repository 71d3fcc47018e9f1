import { beforeAll, beforeEach, vi } from "vitest";
import { startTestServer, type TestServer } from "../../server/testing";

/** One server for all tests of a file, which talk into no console. */
export function provideServer(): TestServer {
  const server = {} as TestServer;
  beforeAll(async () => {
    Object.assign(server, await startTestServer());
    return server.stop;
  });
  beforeEach(() => {
    for (const level of ["info", "warn", "error"] as const)
      vi.spyOn(console, level).mockImplementation(() => {});
  });
  return server;
}
