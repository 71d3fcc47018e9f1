/**
 * A model of a few kB for tests, which the real engine runs: each burst of a pure tone is one word of the language that
 * was asked for, and silence is nothing.
 */
import { mkdir, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { encodeWav } from "../../src/speech/recorder/wav";

/** As many words as tones that the model tells apart. */
export const TOY_WORDS = {
  zh: "是 不 他 们 的 了 没 些 水 茶 饭 狗 猫 书 苹果 再见".split(" "),
  yue: "系 唔 佢 哋 嘅 咗 冇 啲 水 茶 饭 狗 猫 书 苹果 拜拜".split(" "),
};
type ToyWords = typeof TOY_WORDS;

/**
 * Each word list needs this many entries, and the bands must divide evenly among the tones: 80 /
 * 16 gives 5 for each.
 */
const TONES = 16;
const MEL_BANDS = 80;
const FRAMES = 7;
/** How loud a band must be, as the logarithm of its energy. */
const LOUD = 17;
const TONE_SECONDS = 0.2;

// Protocol buffers: a number is a varint, everything else is bytes with their length.
function varint(value: number): Buffer {
  const bytes: number[] = [];
  // A negative number becomes its 64-bit two's complement, which takes ten bytes. A fraction makes
  // `BigInt` throw.
  let rest = BigInt.asUintN(64, BigInt(value));
  // Seven bits at a time, the lowest first, with the top bit set while more follow: 300 gives 172,
  // then 2.
  for (; rest > 127n; rest >>= 7n) bytes.push(Number(rest & 127n) | 128);
  return Buffer.from([...bytes, Number(rest)]);
}
const field = (number: number, value: number | string | Buffer): Buffer => {
  // The key holds the field's number above three bits for the kind of value: 0 for a varint, 2 for
  // bytes with a length. Field 5 with the text "a" becomes 42, 1, 97.
  if (typeof value === "number") return Buffer.concat([varint(number << 3), varint(value)]);
  const bytes = Buffer.from(value);
  return Buffer.concat([varint((number << 3) | 2), varint(bytes.length), bytes]);
};
const message = (...fields: (Buffer | Buffer[])[]) => Buffer.concat(fields.flat());

// The parts of an ONNX file, with the numbers of their fields.
const TYPES = { float: 1, int32: 6, int64: 7 } as const;
type Type = keyof typeof TYPES;

/**
 * An initializer of the graph. `values` lie flat, so there must be as many as the product of
 * `dims`.
 */
function constant(name: string, type: "float" | "int64", dims: number[], values: number[]): Buffer {
  const data = type === "float" ? Float32Array.from(values) : BigInt64Array.from(values, BigInt);
  const bytes = Buffer.from(data.buffer);
  const size = dims.map((dim) => field(1, dim));
  return field(5, message(size, field(2, TYPES[type]), field(8, name), field(9, bytes)));
}

/**
 * An input (11) or output (12) of the graph. A dimension given as text is only a name, which
 * leaves its size open.
 */
function port(number: 11 | 12, name: string, type: Type, dims: (number | string)[]): Buffer {
  const shape = dims.map((dim) => field(1, typeof dim === "number" ? field(1, dim) : field(2, dim)));
  return field(
    number,
    message(field(1, name), field(2, field(1, message(field(1, TYPES[type]), field(2, message(shape)))))),
  );
}

function attribute([name, value]: [string, number | number[]]): Buffer {
  const isList = Array.isArray(value);
  const values = isList ? value.map((one) => field(8, one)) : [field(3, value)];
  // The type has to match the field that holds the value: 7 for a list of integers in field 8, 2
  // for a single one in field 3.
  return field(5, message(field(1, name), values, field(20, isList ? 7 : 2)));
}

/** `step("Add", "a b", "sum")`: the sum of a and b. */
const step = (
  operation: string,
  inputs: string,
  output: string,
  attributes: Record<string, number | number[]> = {},
) =>
  field(
    1,
    message(
      inputs.split(" ").map((input) => field(1, input)),
      field(2, output),
      field(4, operation),
      Object.entries(attributes).map(attribute),
    ),
  );

const LANGUAGES = { auto: 0, zh: 3, en: 4, yue: 7, ja: 11, ko: 12 };
/**
 * Covers the ids 0 to 12, gaps included, so that a language's token is found by adding its id to
 * the first one's place.
 */
const LANGUAGE_TOKENS = 13;
/** How the engine asks for numbers in words. */
const [IN_FIGURES, IN_WORDS] = [14, 15];

/**
 * The order is what `buildGraph` counts on: 0 is blank, 1 to 16 are `zh`, 17 to 32 `yue`, 33 to 45
 * languages, then 46 to 49 the four last. Moving one here means changing the offsets there.
 */
function listTokens({ zh, yue }: ToyWords): string[] {
  const names = Object.entries(LANGUAGES);
  const languages = Array.from(
    { length: LANGUAGE_TOKENS },
    (_, id) => `<|${names.find(([, known]) => known === id)?.[0] ?? `language${id}`}|>`,
  );
  return ["<blank>", ...zh, ...yue, ...languages, "<|NEUTRAL|>", "<|Speech|>", "<|withitn|>", "<|woitn|>"];
}

/** Every answer begins with four tokens: language, feeling, kind of sound, and how numbers are written. */
function buildGraph(tokenCount: number): Buffer {
  const language = 1 + 2 * TONES;
  const feeling = language + LANGUAGE_TOKENS;
  // Each window of 560 values becomes 7 frames of 80 bands, then 16 averages, one for each tone.
  // The loudest gives the word: tone 3 in `yue` is 3 + 16 + 1 = 20. A window not above `LOUD` is
  // multiplied to 0, the blank. In the head, the factors keep only language and number style: `zh`
  // gives 3 + 33 = 36, and 14 gives 14 + 34 = 48. `OneHot` then puts a 1 at each chosen token, so
  // that it wins.
  return message(
    step("Reshape", "x frames", "mel"),
    step("AveragePool", "mel", "pooled", {
      kernel_shape: [FRAMES, MEL_BANDS / TONES],
      strides: [FRAMES, MEL_BANDS / TONES],
    }),
    step("Reshape", "pooled bands", "tones"),
    step("ReduceMax", "tones", "level", { axes: [2], keepdims: 0 }),
    step("ArgMax", "tones", "loudest", { axis: 2, keepdims: 0 }),
    step("Greater", "level loud", "isLoud"),
    step("Cast", "isLoud", "loudness", { to: TYPES.int64 }),
    step("Cast", "language", "languageId", { to: TYPES.int64 }),
    step("Unsqueeze", "languageId one", "asked"),
    step("Cast", "text_norm", "numbersId", { to: TYPES.int64 }),
    step("Unsqueeze", "numbersId one", "numbers"),
    step("Equal", "asked yue", "isYue"),
    step("Cast", "isYue", "yueness", { to: TYPES.int64 }),
    step("Mul", "yueness tonesCount", "shift"),
    step("Add", "loudest shift", "word"),
    step("Add", "word one", "token"),
    step("Mul", "token loudness", "words"),
    step("Concat", "asked asked asked numbers", "tags", { axis: 1 }),
    step("Mul", "tags tagFactors", "ownTags"),
    step("Add", "ownTags tagOffsets", "head"),
    step("Concat", "head words", "tokens", { axis: 1 }),
    step("OneHot", "tokens tokenCount offOn", "logits"),
    field(2, "toy"),
    constant("frames", "int64", [4], [0, 0, FRAMES, MEL_BANDS]),
    constant("bands", "int64", [3], [0, 0, TONES]),
    constant("loud", "float", [1], [LOUD]),
    constant("one", "int64", [1], [1]),
    constant("yue", "int64", [1], [LANGUAGES.yue]),
    constant("tonesCount", "int64", [1], [TONES]),
    constant("tagFactors", "int64", [4], [1, 0, 0, 1]),
    constant("tagOffsets", "int64", [4], [language, feeling, feeling + 1, feeling + 2 - IN_FIGURES]),
    constant("tokenCount", "int64", [1], [tokenCount]),
    constant("offOn", "float", [2], [0, 1]),
    port(11, "x", "float", ["N", "T", FRAMES * MEL_BANDS]),
    port(11, "x_length", "int32", ["N"]),
    port(11, "language", "int32", ["N"]),
    port(11, "text_norm", "int32", ["N"]),
    port(12, "logits", "float", ["N", "T4", tokenCount]),
  );
}

/**
 * Other words may be given, but 16 for each language: the graph has the offsets built in, and only
 * the token list holds the words.
 */
export async function writeToyModel(folder: string, words = TOY_WORDS): Promise<void> {
  const tokens = listTokens(words);
  const width = FRAMES * MEL_BANDS;
  // All of this is stored as text, lists with commas between. Means of 0 and factors of 1 leave
  // the features as they are, which `LOUD` relies on.
  const about = {
    model_type: "sense_voice_ctc",
    comment: "toy model for tests",
    vocab_size: tokens.length,
    blank_id: 0,
    lfr_window_size: FRAMES,
    lfr_window_shift: FRAMES - 1,
    normalize_samples: 0,
    with_itn: IN_FIGURES,
    without_itn: IN_WORDS,
    neg_mean: Array(width).fill(0),
    inv_stddev: Array(width).fill(1),
    ...Object.fromEntries(Object.entries(LANGUAGES).map(([name, id]) => [`lang_${name}`, id])),
  };
  // Operator set 13 fits the steps: `Unsqueeze` takes its axes as an input from 13 on, while
  // `ReduceMax` takes them as an attribute only up to 17.
  const model = message(
    field(1, 8),
    field(2, "toy"),
    field(7, buildGraph(tokens.length)),
    field(8, field(2, 13)),
    Object.entries(about).map(([key, value]) => field(14, message(field(1, key), field(2, String(value))))),
  );
  await mkdir(folder, { recursive: true });
  await writeFile(join(folder, "model.int8.onnx"), model);
  // A token's place is its id, so this must be the same list whose length went into the graph.
  await writeFile(join(folder, "tokens.txt"), tokens.map((token, id) => `${token} ${id}\n`).join(""));
}

/**
 * Bands are evenly spaced in mel, so `pitchOf` counts there and turns back to hertz at the end.
 * Tone 0 lies 0.5 * 5 + 0.5 = 3 steps above 20 Hz, the centre of the third of its five bands.
 */
const toMel = (hertz: number) => 1127 * Math.log(1 + hertz / 700);
const toHertz = (mel: number) => 700 * (Math.exp(mel / 1127) - 1);
/** In the middle of the bands that belong to the tone. */
const pitchOf = (tone: number) =>
  toHertz(
    toMel(20) + ((tone + 0.5) * (MEL_BANDS / TONES) + 0.5) * ((toMel(8000) - toMel(20)) / (MEL_BANDS + 1)),
  );

/** A recording in which the toy model hears these words. An empty one is a pause. */
export async function sayInTones(
  said: readonly string[],
  words = TOY_WORDS.zh,
  sampleRate = 48_000,
): Promise<Buffer> {
  // Has to come out whole, since it is used to index samples: 9600 at 48 kHz.
  const tone = TONE_SECONDS * sampleRate;
  // Silence and tones alternate, with silence at both ends. Two words take five slots, one second
  // in all. The gap also parts a word from its own repetition, as equal tokens in a row count as
  // one.
  const samples = new Float32Array(tone * (2 * said.length + 1));
  said.forEach((word, place) => {
    // The slot stays silent and joins the gaps beside it: 0.6 seconds of quiet.
    if (!word) return;
    // The place in the list is the tone, so each word must be in `words`, and the list must be
    // that of the language asked for.
    const pitch = pitchOf(words.indexOf(word));
    for (let at = 0; at < tone; at++) {
      samples[(2 * place + 1) * tone + at] = 0.3 * Math.sin((2 * Math.PI * pitch * at) / sampleRate);
    }
  });
  return Buffer.from(await encodeWav(samples, sampleRate).arrayBuffer());
}
