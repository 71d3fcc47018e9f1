import type { Plugin } from "vite";
import { bundlePlainScript } from "./plainScript";

const ROUTER = "native-network-router.js";

/**
 * Puts the network router behind the application's own script. As a plain script it runs while the page is being read,
 * so before any module and whatever that requests.
 */
export function phonePage(): Plugin {
  return {
    name: "phone-page",
    async generateBundle() {
      const source = await bundlePlainScript("src/platform/network/networkRouter.side.ts");
      this.emitFile({ type: "asset", fileName: ROUTER, source });
    },
    transformIndexHtml: {
      order: "post",
      handler: () => [{ tag: "script", attrs: { src: `/${ROUTER}` }, injectTo: "head" }],
    },
  };
}
