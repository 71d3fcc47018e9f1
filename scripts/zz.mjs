/*
 * Runs the name check through Vite, with tsconfig's paths and VITE_ settings.
 */
import { runnerImport } from "vite";
await runnerImport("./scripts/zz_names.ts", { resolve: { tsconfigPaths: true }, envPrefix: ["VITE_"] });
