/** Writes the scripts that the phone shell puts into its web view: tsx scripts/native.ts */
import { mkdir, writeFile } from "node:fs/promises";
import { bundlePlainScript, NATIVE_SCRIPTS } from "./plainScript";

const FOLDER = "dist-native";

await mkdir(FOLDER, { recursive: true });
for (const [file, source] of Object.entries(NATIVE_SCRIPTS)) {
  await writeFile(`${FOLDER}/${file}`, await bundlePlainScript(source));
  console.log(`${FOLDER}/${file}`);
}
