/** Writes what a phone shell needs: tsx scripts/native.ts */
import { join } from "node:path";
import { StartError } from "../server/errors";
import { PROJECT_ROOT } from "../server/settings";
import { buildPhoneRelease } from "./phoneRelease";

try {
  await buildPhoneRelease(join(PROJECT_ROOT, "dist-native"));
  console.log("dist-native/ is ready.");
} catch (error) {
  // A StartError carries a message for whoever runs the script, so it is printed without a stack;
  // anything else is thrown on in full.
  if (!(error instanceof StartError)) throw error;
  console.error(error.message);
  // The exit code tells a calling script that there is no release.
  process.exit(1);
}
