import decoders from "audio-decode";

/** What browsers record, by the letters with which a file of that kind begins. */
const KINDS = [
  { decoder: "webm", at: 0, letters: "\x1a\x45\xdf\xa3" },
  { decoder: "opus", at: 0, letters: "OggS" },
  { decoder: "m4a", at: 4, letters: "ftyp" },
  { decoder: "wav", at: 0, letters: "RIFF" },
];
const PIECE = 64 * 1024;
/** Nobody speaks so long in one go. Hours of silence fit into a small file, and would fill the memory. */
const MAX_SECONDS = 600;
/** Another one ends the engine, or keeps it busy for ever. */
const RATES = [8000, 192_000];

/** The recording as the samples of one channel; fails where it isn't whole or isn't a recording at all. */
export async function readSound(file) {
  const kind = KINDS.find(({ at, letters }) => file.toString("latin1", at, at + letters.length) === letters);
  if (!kind) throw new Error("no recording of a known kind");
  const decode = await decoders[kind.decoder]();
  const parts = [];
  let [length, sampleRate] = [0, 0];
  const take = (part) => {
    if (!part.channelData[0]?.length) return;
    parts.push(part.channelData);
    length += part.channelData[0].length;
    sampleRate = part.sampleRate;
    if (!(sampleRate >= RATES[0] && sampleRate <= RATES[1]))
      throw new Error(`a sample rate of ${sampleRate}`);
    if (length > MAX_SECONDS * sampleRate) throw new Error("too long");
  };
  try {
    for (let at = 0; at < file.length; at += PIECE) take(await decode(file.subarray(at, at + PIECE)));
    take(await decode());
  } finally {
    decode.free();
  }
  if (length === 0) throw new Error("no sound in it");
  const samples = new Float32Array(length);
  let at = 0;
  for (const channels of parts) {
    for (const channel of channels) {
      // What is no number ends the engine.
      for (let i = 0; i < channel.length; i++) samples[at + i] += (channel[i] || 0) / channels.length;
    }
    at += channels[0].length;
  }
  return { samples, sampleRate };
}
