import { expect } from "vitest";

// What a screen test waits for comes when the machine gets to it; the default of one second is its speed, not ours.
if (expect.getState().testPath?.endsWith(".tsx")) {
  const { configure } = await import("@testing-library/react");
  configure({ asyncUtilTimeout: 30_000 });
}

// Whatever a test doesn't answer itself finds no server, not one that happens to run on this machine.
globalThis.fetch = async () => {
  throw new TypeError("Failed to fetch");
};
