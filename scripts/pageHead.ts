import type { Plugin } from "vite";
import { bundlePlainScript } from "./plainScript";

/** Writes into the page's head what older engines lack: in a file of its own it would cost everybody a round trip. */
export function pageHead(): Plugin {
  return {
    name: "page-head",
    apply: "build",
    transformIndexHtml: {
      // Before the styles are linked there, for which the script would otherwise have to wait.
      order: "pre",
      handler: async () => [
        {
          tag: "script",
          children: await bundlePlainScript("src/app/olderEngines.side.ts"),
          injectTo: "head",
        },
      ],
    },
  };
}
