// Reads {voice, speed, volume, text} from standard input and writes a WAV file to standard output.
// A process of its own: the synthesizer is free software under the GPL, and the application isn't linked with it.
import synthesizer from "espeak-ng";

let input = "";
for await (const chunk of process.stdin) input += chunk;
const { voice, speed, volume, text } = JSON.parse(input);
const { FS } = await synthesizer({
  // A file, not an argument: a text may begin with a dash.
  preRun: [(module) => module.FS.writeFile("text", text)],
  arguments: [
    "-v",
    voice,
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
process.stdout.write(FS.readFile("speech.wav"));
