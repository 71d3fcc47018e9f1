import { expect, test } from "vitest";
import { speak, type Utterance } from ".";
import { toReadings } from "./readings";

const HOP_SECONDS = 0.01;
const PAUSE_SECONDS = 0.15;
const LOWEST_HZ = 80;
const HIGHEST_HZ = 260;

/** How badly the sound repeats itself after so many samples: 0 for a perfect period. */
function difference(sound: Float32Array, at: number, lag: number, length: number): number {
  let [apart, energy] = [0, 0];
  for (let i = at; i < at + length; i++) {
    apart += (sound[i]! - sound[i + lag]!) ** 2;
    energy += sound[i]! ** 2 + sound[i + lag]! ** 2;
  }
  return energy > length * 1e-4 ? apart / energy : 1;
}

/** The pitch in Hz from moment to moment; null where there is none. */
function trackPitch(clip: Buffer): (number | null)[] {
  const rate = clip.readUInt32LE(24);
  const sound = Float32Array.from(
    { length: (clip.length - 44) >> 1 },
    (_, i) => clip.readInt16LE(44 + 2 * i) / 32768,
  );
  const lags = Array.from(
    { length: Math.floor(rate / LOWEST_HZ) - Math.ceil(rate / HIGHEST_HZ) },
    (_, i) => Math.ceil(rate / HIGHEST_HZ) + i,
  );
  const length = Math.floor(rate / LOWEST_HZ);
  const pitches: (number | null)[] = [];
  for (let at = 0; at + 2 * length < sound.length; at += Math.round(rate * HOP_SECONDS)) {
    const differences = lags.map((lag) => difference(sound, at, lag, length));
    const best = Math.min(...differences);
    // Two periods repeat as well as one, so the first good lag counts.
    const lag = lags[differences.findIndex((value) => value < best + 0.02)]!;
    pitches.push(best < 0.3 ? rate / lag : null);
  }
  return pitches;
}

const LOW_HZ = 110;
const HIGH_HZ = 185;

/** Each syllable's tone as phoneticians write it: how high it starts, where it is halfway, how it ends, from 1 to 5. */
function readContours(pitches: readonly (number | null)[]): string[] {
  const level = (hertz: number) => {
    const exact = 1 + (4 * Math.log(hertz / LOW_HZ)) / Math.log(HIGH_HZ / LOW_HZ);
    return Math.min(5, Math.max(1, Math.round(exact)));
  };
  const syllables: { at: number; level: number }[][] = [];
  for (const [at, hertz] of pitches.entries()) {
    if (hertz === null) continue;
    const last = syllables.at(-1);
    const isNew = !last || at - last.at(-1)!.at > PAUSE_SECONDS / HOP_SECONDS;
    (isNew ? syllables[syllables.push([]) - 1]! : last).push({ at, level: level(hertz) });
  }
  return syllables.map((moments) => {
    const [first, last] = [moments[0]!, moments.at(-1)!];
    const halfway = moments.find(({ at }) => at >= (first.at + last.at) / 2)!;
    return [first, halfway, last].map((moment) => moment.level).join("");
  });
}

test.each<Pick<Utterance, "language" | "text"> & { contours: string[] }>([
  { language: "zh", text: "妈，麻，马，骂", contours: ["555", "335", "214", "551"] },
  { language: "zh", text: "诗，时，使，是", contours: ["555", "345", "314", "531"] },
  { language: "yue", text: "詩，史，試，時，市，事", contours: ["555", "345", "333", "221", "123", "222"] },
  { language: "yue", text: "憂，柚，幼，油，有，右", contours: ["555", "335", "333", "221", "113", "222"] },
])("the tones of $text can be told apart", async ({ language, text, contours }) => {
  const clip = await speak({ text, language, rate: 0.85, volume: 80 });
  expect(readContours(trackPitch(clip))).toEqual(contours);
});

test.each<[Utterance["language"], string, string]>([
  ["zh", "熊很胖，它穷！", "[[S;j'ong35]] hen3 pang4 ， ta1 [[tS;hj'ong35]] ！"],
  ["zh", "用熨斗熨脏衣服", "yong4 yun4 dou3 yun4 zang1 yi1 fu5"],
  [
    "zh",
    "心脏跳得很快，慢慢地坐在地上",
    "xin1 zang4 tiao4 de5 hen3 kuai4 ， man4 man4 de5 zuo4 zai4 di4 shang4",
  ],
  ["zh", "3个桃子，绿的", "3 ge4 tao2 zi5 ， lv4 de5"],
  ["zh", "[[h@l'oU]]", "h@l'oU"],
  ["yue", "唔該畀五個橙我", "[['m-4]] goi1 bei2 [['ng5]] go3 caang2 ngo5"],
  ["yue", "糖，砂糖", "tong2 ， saa1 tong4"],
  ["yue", "T恤同BB車", "ti1 seot1 tung4 bi4 bi1 ce1"],
])("%s: %s is read syllable by syllable", (language, text, readings) => {
  expect(toReadings(text, language)).toBe(readings);
});
