// Answers each request of a page, as it was sent, with what was said in its recording.
// A process of its own: a broken model ends it, and parts of what decodes recordings are free software under the GPL.
import { existsSync } from "node:fs";
import { getPriority, setPriority } from "node:os";
import sherpa from "sherpa-onnx-node";
import { asHongKongWrites } from "./hongKong.mjs";
import { cutAtPauses } from "./pauses.mjs";
import { readSound } from "./sound.mjs";
import { writeDown } from "./writeDown.mjs";

const [model, tokens] = process.argv.slice(2);
/** Each further one gains less, and takes more from everybody else. */
const THREADS = 2;
/** Of less sound the engine makes an error. */
const LEAST_SECONDS = 0.05;

// Pages, prompts and records go first.
setPriority(Math.min(19, getPriority() + 5));

const recognisers = {};

/** Each knows one language, and takes a second and 400 MB. */
function recogniserOf(language) {
  recognisers[language] ??= new sherpa.OfflineRecognizer({
    featConfig: { sampleRate: 16_000, featureDim: 80 },
    modelConfig: {
      senseVoice: { model, language, useInverseTextNormalization: 0 },
      tokens,
      numThreads: THREADS,
      provider: "cpu",
    },
  });
  return recognisers[language];
}

/** `from`: the second in which this part of the recording begins. */
function hear(recogniser, samples, sampleRate, from) {
  if (samples.length < LEAST_SECONDS * sampleRate) return [];
  const stream = recogniser.createStream();
  stream.acceptWaveform({ samples, sampleRate });
  recogniser.decode(stream);
  const { tokens, timestamps } = recogniser.getResult(stream);
  return tokens.map((text, place) => ({ text, at: from + timestamps[place] }));
}

async function answer(sent) {
  let recording;
  let lang;
  try {
    const request = JSON.parse(sent.toString());
    lang = request.lang;
    recording = await readSound(Buffer.from(request.audioBase64, "base64"));
  } catch {
    return {};
  }
  const isCantonese = lang === "cantonese";
  const recogniser = recogniserOf(isCantonese ? "yue" : "zh");
  const { samples, sampleRate } = recording;
  let from = 0;
  const tokens = cutAtPauses(samples, sampleRate).flatMap((part) => {
    const heard = hear(recogniser, part, sampleRate, from);
    from += part.length / sampleRate;
    return heard;
  });
  const text = writeDown(tokens);
  return { text: isCantonese ? asHongKongWrites(text) : text };
}

const HEAD = 4;
let arrived = [];
let size = 0;
let whole = Infinity;

// Requests come one at a time, each after four bytes that tell its length.
process.stdin.on("data", async (part) => {
  arrived.push(part);
  size += part.length;
  if (whole === Infinity && size >= HEAD) whole = HEAD + Buffer.concat(arrived).readUInt32LE();
  if (size < whole) return;
  const sent = Buffer.concat(arrived).subarray(HEAD);
  [arrived, size, whole] = [[], 0, Infinity];
  if (sent.length > 0) return process.send(await answer(sent));
  // Nobody has said anything: it shows that it runs here, and opens its model where that is there.
  if (existsSync(model)) recogniserOf("zh");
  process.send({});
});
process.on("disconnect", () => process.exit());
