import { afterAll, expect } from "vitest";

// What a screen test waits for comes when the machine gets to it; the default of one second is its speed, not ours.
if (expect.getState().testPath?.endsWith(".tsx")) {
  const { configure } = await import("@testing-library/react");
  configure({ asyncUtilTimeout: 30_000 });
}

// Whatever a test doesn't answer itself finds no server, not one that happens to run on this machine.
globalThis.fetch = async () => {
  throw new TypeError("Failed to fetch");
};

// What a page leaves running would find neither window nor document once its tests are over.
const timers = new Set<ReturnType<typeof setTimeout>>();
for (const name of ["setTimeout", "setInterval"] as const) {
  const start = globalThis[name] as typeof setTimeout;
  Object.assign(globalThis, {
    [name]: (...given: Parameters<typeof setTimeout>) => {
      const timer = start(...given);
      timers.add(timer);
      return timer;
    },
  });
}
afterAll(() => timers.forEach(clearTimeout));
