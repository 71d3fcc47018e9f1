import { fileURLToPath } from "node:url";
import tailwindcss from "@tailwindcss/vite";
import react from "@vitejs/plugin-react";
import { defineConfig } from "vite";
import { legalPages } from "./scripts/legal-plugin.mjs";

export default defineConfig({
  plugins: [react(), tailwindcss(), legalPages()],
  resolve: { alias: { "@": fileURLToPath(new URL("./src", import.meta.url)) } },
  envPrefix: ["VITE_", "NEXT_PUBLIC_"],
  // Phones keep old web views for years.
  build: { target: "es2022", sourcemap: false, chunkSizeWarningLimit: 1000 },
});
