// The application's own modules read the build's settings, so Vite loads them here too.
import { runnerImport } from "vite";

// The servers that it starts need no model, and measure nothing while they fetch one.
process.env.FETCH_SPEECH_MODEL = "false";
/** Nothing is drawn here. */
const withoutStyles = {
  name: "without-styles",
  enforce: "pre",
  resolveId: (id) => (id.endsWith(".css") ? "\0no-styles" : undefined),
  load: (id) => (id === "\0no-styles" ? "" : undefined),
};
await runnerImport("./scripts/bench.ts", {
  plugins: [withoutStyles],
  resolve: { tsconfigPaths: true },
  envPrefix: ["VITE_"],
});
