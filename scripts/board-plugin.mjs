import { fileURLToPath } from "node:url";
import { runnerImport } from "vite";

const MODULE = "virtual:board-pictures";
const LOADED = `\0${MODULE}`;
const DRAWINGS = fileURLToPath(new URL("../pictures/board.ts", import.meta.url));

/**
 * Draws the pictures of the communication board into the build. So they are on the device wherever the board is, in a
 * browser without a network as in the phone application.
 */
export function boardPictures() {
  return {
    name: "board-pictures",
    resolveId: (id) => (id === MODULE ? LOADED : undefined),
    async load(id) {
      if (id !== LOADED) return;
      const { module } = await runnerImport(DRAWINGS);
      return `export default ${JSON.stringify(module.drawBoard())}`;
    },
  };
}
