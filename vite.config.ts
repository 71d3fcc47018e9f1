import { fileURLToPath } from "node:url";
import tailwindcss from "@tailwindcss/vite";
import react from "@vitejs/plugin-react";
import { defineConfig, type Plugin } from "vite";
import { boardPictures } from "./scripts/board-plugin.mjs";
import { legalPages } from "./scripts/legal-plugin.mjs";
import { FOR_OLDER_ENGINES } from "./scripts/olderEngines";
import { pageHead } from "./scripts/pageHead";
import { phonePage } from "./scripts/phonePage";
import { PHONE_MODE } from "./scripts/plainScript";
import { BUILD_SETTINGS } from "./server/settings";

/**
 * Tells the build what the first screen needs. Otherwise it would come in several files, and the browser learn of each
 * only from the one before, which costs a poor line a round trip every time.
 */
const gatherFirstScreen = (): Plugin => ({
  name: "gather-first-screen",
  apply: "build",
  async buildStart() {
    const file = await this.resolve("/src/app/firstScreen");
    if (file) this.emitFile({ type: "chunk", id: file.id });
  },
});

// Left alone, the build cuts what pages share into dozens of files of a few lines each.
const SHARED_FILES = [
  { name: "react", test: /node_modules[\\/](react|react-dom|scheduler)[\\/]/ },
  { name: "client", test: /@supabase[\\/](auth|postgrest)-js/ },
  { name: "first", tags: ["$initial" as const] },
  { name: "core", test: /src[\\/](core|platform)[\\/]|lucide-react/, minShareCount: 2 },
];

export default defineConfig(({ command, mode }) => {
  const isForPhone = mode === PHONE_MODE;
  return {
    plugins: [
      react(),
      tailwindcss(),
      boardPictures(),
      legalPages(),
      pageHead(),
      isForPhone ? phonePage() : gatherFirstScreen(),
    ],
    resolve: { alias: { "@": fileURLToPath(new URL("./src", import.meta.url)) } },
    envPrefix: BUILD_SETTINGS,
    css: command === "build" ? FOR_OLDER_ENGINES.css : undefined,
    build: {
      ...FOR_OLDER_ENGINES.build,
      sourcemap: false,
      chunkSizeWarningLimit: 1000,
      // A phone loads from itself, and nothing but the question whether the user agrees before the answer.
      modulePreload: !isForPhone && undefined,
      rolldownOptions: { output: { codeSplitting: isForPhone || { groups: SHARED_FILES } } },
    },
  };
});
