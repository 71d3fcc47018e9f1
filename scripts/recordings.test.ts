// @vitest-environment node
import { readdirSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { beforeAll, expect, test } from "vitest";
import { record, SOUND_NAMES } from "../sounds";
import { RATE, type Signal } from "../sounds/kit/signal";
import { writeSounds } from "../sounds/write";

const FILES = fileURLToPath(new URL("../content-assets/sounds/environment/", import.meta.url));
const SLICES = 25;
/** Decibels between two takes of the same steady rain; another recording must differ by more. */
const TAKES = 1.5;

/** Decibels in eight octaves, from the highest down, for every quarter of a second. */
function picture(signal: Signal): number[] {
  return Array.from({ length: SLICES }, (_, slice) => {
    let rest = signal.slice((slice * RATE) / 4, ((slice + 1) * RATE) / 4);
    return Array.from({ length: 8 }, () => {
      let power = 1e-6;
      const half = new Float32Array(rest.length >> 1);
      for (let i = 0; i < half.length; i++) {
        power += (rest[2 * i]! - rest[2 * i + 1]!) ** 2 / half.length;
        half[i] = (rest[2 * i]! + rest[2 * i + 1]!) / 2;
      }
      rest = half;
      return 10 * Math.log10(power);
    });
  }).flat();
}

const distance = (one: number[], other: number[]) =>
  Math.sqrt(one.reduce((sum, level, i) => sum + (level - other[i]!) ** 2, 0) / one.length);

const KILOBITS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];

/** How long an MP3 file plays: all of it must be frames, each beginning where the one before ends. */
function playingTime(bytes: Buffer): number {
  let frames = 0;
  for (let place = 0; place < bytes.length; frames++) {
    const header = bytes.readUInt32BE(place);
    // MPEG-1 layer III at 44.1 kHz, without a checksum.
    if ((header & 0xffff0c00) >>> 0 !== 0xfffb0000) throw new Error(`no frame at byte ${place}`);
    const kilobits = KILOBITS[(header >>> 12) & 15]!;
    place += Math.floor((144 * kilobits * 1000) / RATE) + ((header >>> 9) & 1);
  }
  return (frames * 1152) / RATE;
}

beforeAll(() => writeSounds().then(() => {}));

test("every sound has five files that players understand", () => {
  const files = readdirSync(FILES).filter((file) => file.endsWith(".mp3"));
  expect(files.sort()).toEqual(
    SOUND_NAMES.flatMap((name) => [1, 2, 3, 4, 5].map((i) => `${name}0${i}.mp3`)).sort(),
  );
  const times = files.map((file) => playingTime(readFileSync(`${FILES}${file}`)));
  expect(Math.min(...times)).toBeGreaterThanOrEqual(2);
  // The encoder fills up the last frame and adds one.
  expect(Math.max(...times)).toBeLessThan(6.1);
});

test.each(SOUND_NAMES)("%s: five recordings that last, sound and differ", async (name) => {
  const recordings = await record(name);
  expect(recordings).toHaveLength(5);
  for (const signal of recordings) {
    const seconds = signal.length / RATE;
    expect(seconds).toBeGreaterThanOrEqual(2);
    expect(seconds).toBeLessThanOrEqual(6);
    const peak = signal.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
    // Encoding adds up to a third, and must still not clip.
    expect(peak).toBeLessThan(0.75);
    const loudness = Math.sqrt(signal.reduce((sum, value) => sum + value * value, 0) / signal.length);
    expect(loudness).toBeGreaterThan(0.03);
  }
  const pictures = recordings.map(picture);
  const distances = pictures.flatMap((one, i) => pictures.slice(i + 1).map((other) => distance(one, other)));
  expect(Math.min(...distances)).toBeGreaterThan(TAKES);
});
