// Reads {voice, speed, volume, text} from standard input and writes a WAV file to standard output.
// A process of its own: the synthesizer is free software under the GPL, and the application isn't linked with it.
import synthesizer from "espeak-ng";
import { SPREAD_VOICE, spreadTones } from "./tones.mjs";

const DATA = "/usr/local/share/espeak-ng-data";

let input = "";
for await (const chunk of process.stdin) input += chunk;
const { voice, speed, volume, text } = JSON.parse(input);
let files;
await synthesizer({
  preRun: [({ FS }) => (files = FS)],
  // Its own files are there only now.
  onRuntimeInitialized() {
    files.writeFile(`${DATA}/voices/!v/spread`, SPREAD_VOICE);
    files.writeFile(`${DATA}/phontab`, spreadTones(files.readFile(`${DATA}/phontab`)));
    // Not an argument: a text may begin with a dash.
    files.writeFile("text", text);
  },
  arguments: [
    "-v",
    `${voice}+spread`,
    "-s",
    String(speed),
    "-a",
    String(volume),
    "-b",
    "1",
    "-f",
    "text",
    "-w",
    "speech.wav",
  ],
  print() {},
  printErr() {},
});
process.stdout.write(files.readFile("speech.wav"));
