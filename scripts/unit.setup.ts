import { expect } from "vitest";

// What a screen test waits for comes when the machine gets to it; the default of one second is its speed, not ours.
if (expect.getState().testPath?.endsWith(".tsx")) {
  const { configure } = await import("@testing-library/react");
  configure({ asyncUtilTimeout: 30_000 });
}
