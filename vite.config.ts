import { fileURLToPath } from "node:url";
import tailwindcss from "@tailwindcss/vite";
import react from "@vitejs/plugin-react";
import { defineConfig, type Plugin } from "vite";
import { legalPages } from "./scripts/legal-plugin.mjs";
import { phonePage } from "./scripts/phonePage";
import { PHONE_MODE } from "./scripts/plainScript";

/** Dynamic entries that every visit needs. */
const FIRST_SCREEN = ["App", "HomePage"];

/**
 * Lets the first screen's files travel beside the entry. Otherwise the browser learns of each only from the one
 * before, which costs a poor line a round trip every time.
 */
function preloadFirstScreen(): Plugin {
  return {
    name: "preload-first-screen",
    transformIndexHtml(_html, { bundle = {} }) {
      const files = new Set<string>();
      const add = (file: string) => {
        const chunk = bundle[file];
        if (chunk?.type !== "chunk" || chunk.isEntry || files.has(file)) return;
        files.add(file);
        chunk.imports.forEach(add);
      };
      for (const chunk of Object.values(bundle)) {
        if (chunk.name && FIRST_SCREEN.includes(chunk.name)) add(chunk.fileName);
      }
      return [...files].map((file) => ({ tag: "link", attrs: { rel: "modulepreload", href: `/${file}` } }));
    },
  };
}

/** What only the pages of accounts, guides and administrators share: nobody's first screen needs it. */
const WORKSPACE_PARTS =
  /src[\\/]core[\\/](signUp|pageStore|roles[\\/](passwordResets|directory|relations)|ui[\\/](Lists|ListTools))/;

const isInEveryPage = (file: string) =>
  /src[\\/](core[\\/](?!legal|records)|platform[\\/])|lucide-react/.test(file) && !WORKSPACE_PARTS.test(file);

// Left alone, the build cuts what pages share into dozens of files of a few lines each.
const SHARED_FILES = [
  { name: "react", test: /node_modules[\\/](react|react-dom|scheduler)[\\/]/ },
  { name: "client", test: /@supabase[\\/](auth|postgrest)-js/ },
  { name: "core", test: isInEveryPage, minShareCount: 2 },
  // Before those that need them: a file takes along what its parts import.
  { name: "records", test: /src[\\/]core[\\/]records/, minShareCount: 2 },
  { name: "workspaces", test: WORKSPACE_PARTS, minShareCount: 2 },
];

export default defineConfig(({ mode }) => {
  const isForPhone = mode === PHONE_MODE;
  return {
    plugins: [react(), tailwindcss(), legalPages(), isForPhone ? phonePage() : preloadFirstScreen()],
    resolve: { alias: { "@": fileURLToPath(new URL("./src", import.meta.url)) } },
    envPrefix: ["VITE_", "NEXT_PUBLIC_", "CLOUD_ROOM_"],
    build: {
      // Phones keep old web views for years.
      target: "es2022",
      sourcemap: false,
      chunkSizeWarningLimit: 1000,
      // A phone loads from itself, and nothing but the question whether the user agrees before the answer.
      modulePreload: !isForPhone && undefined,
      rolldownOptions: { output: { codeSplitting: isForPhone || { groups: SHARED_FILES } } },
    },
  };
});
