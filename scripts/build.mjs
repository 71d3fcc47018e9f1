// Builds dist/, the pictures and the sounds when they are missing or older than their sources.
import { register } from "tsx/esm/api";

register();
const { buildWhenNeeded, recordSounds } = await import("../server/build.ts");
const { loadSettingFiles, readSettings } = await import("../server/settings.ts");
// Tests need the application as it is, not as the operator of this machine has set it.
loadSettingFiles(".env");
await Promise.all([buildWhenNeeded(readSettings(process.env).distDir), recordSounds()]);
