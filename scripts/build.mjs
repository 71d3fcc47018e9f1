// Builds dist/ and the pictures when they are missing or older than their sources.
import { register } from "tsx/esm/api";

register();
const { buildWhenNeeded } = await import("../server/build.ts");
const { readSettings } = await import("../server/settings.ts");
await buildWhenNeeded(readSettings(process.env).distDir);
