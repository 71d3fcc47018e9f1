// The application's own modules read the build's settings, so Vite loads them here too.
import { runnerImport } from "vite";

await runnerImport("./scripts/bench/replies.ts", { resolve: { tsconfigPaths: true }, envPrefix: ["VITE_"] });
