// The application's own modules read the build's settings, so Vite loads them here too.
import { runnerImport } from "vite";

// The servers that it starts need no model, and measure nothing while they fetch one.
process.env.FETCH_SPEECH_MODEL = "false";
await runnerImport("./scripts/bench.ts", { resolve: { tsconfigPaths: true }, envPrefix: ["VITE_"] });
