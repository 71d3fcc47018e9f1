/*
 * A Vite plugin that answers requests for the legal pages during development and adds them as
 * assets to a build. Both ways go through createPages, which loads the TypeScript generator with
 * Vite's runner and hands it `env`. Vite calls configResolved before the other hooks, so the
 * settings are there by then.
 */
import { fileURLToPath } from "node:url";
import { runnerImport } from "vite";

const PAGES = fileURLToPath(new URL("./legal-pages.ts", import.meta.url));

/** Puts the legal pages that need no application beside it, with the same texts and the same operator. */
export function legalPages() {
  let env = {};
  // Called for each page request and not once at the start, so the texts aren't kept between
  // requests.
  const createPages = async () => (await runnerImport(PAGES)).module.createLegalPages(env);
  return {
    name: "legal-pages",
    configResolved(config) {
      env = config.env;
    },
    configureServer(server) {
      server.middlewares.use("/legal/", async (request, response, next) => {
        // The server has already taken the mount path off: "/legal/privacy.html?a=1" arrives as
        // "/privacy.html?a=1" and becomes "privacy.html", a key of the map.
        const file = request.url.replace(/^\/|\?.*$/g, "");
        // Leaves the style sheet and other files to the next handler without making the pages for
        // them.
        if (!file.endsWith(".html")) return next();
        const page = (await createPages()).get(file);
        if (!page) return next();
        response.setHeader("content-type", "text/html; charset=utf-8");
        response.end(page);
      });
    },
    async generateBundle() {
      for (const [file, source] of await createPages()) {
        this.emitFile({ type: "asset", fileName: `legal/${file}`, source });
      }
    },
  };
}
