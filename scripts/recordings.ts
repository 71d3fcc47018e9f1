/** Records every everyday sound as MP3 files into content-assets/ (only what changed), ready for an asset host. */
import { SOUND_NAMES } from "../sounds/index";
import { writeSounds } from "../sounds/write";

console.log(`${await writeSounds()} of ${SOUND_NAMES.length} sounds recorded`);
