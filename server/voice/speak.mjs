// Answers each {voice, speed, volume, text} with a WAV file, or with null when it would be too long.
// A process of its own: the synthesizer is free software under the GPL, and the application isn't linked with it.
import { readFile } from "node:fs/promises";
import synthesizer from "espeak-ng";
import { SPREAD_VOICE, spreadTones } from "./tones.mjs";

const DATA = "/usr/local/share/espeak-ng-data";

/** Three minutes of speech. A longer clip would take the memory and the processor from everybody else. */
const MOST_BYTES = 8 * 1024 * 1024;

// To make it ready takes most of a second, and is done once; each text then gets a synthesizer of its own.
const program = WebAssembly.compile(
  await readFile(new URL("espeak-ng.wasm", import.meta.resolve("espeak-ng"))),
);

async function speak({ voice, speed, volume, text }) {
  const compiled = await program;
  let files;
  let written = 0;
  await synthesizer({
    // It would take this file's path, and ends where that has Chinese characters.
    thisProgram: "espeak-ng",
    instantiateWasm(imports, done) {
      WebAssembly.instantiate(compiled, imports).then((instance) => done(instance, compiled));
      return {};
    },
    preRun: [({ FS }) => (files = FS)],
    // Its own files are there only now.
    onRuntimeInitialized() {
      files.writeFile(`${DATA}/voices/!v/spread`, SPREAD_VOICE);
      files.writeFile(`${DATA}/phontab`, spreadTones(files.readFile(`${DATA}/phontab`)));
      // Not an argument: a text may begin with a dash.
      files.writeFile("text", text);
      const { write } = files;
      files.write = (...args) => {
        written += args[3];
        // The word by which it takes a program for ended.
        if (written > MOST_BYTES) throw "unwind";
        return write(...args);
      };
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
  return written > MOST_BYTES ? null : files.readFile("speech.wav");
}

process.on("message", async (order) => process.send(await speak(order)));
