import type { TrainingLanguage } from "@/core";
import { inOneSpelling, withoutRestarts } from "../../text";
import { getHomophones } from "../characterSounds";

type Sounds = readonly ReadonlySet<string>[];

let latest: { key: string; sounds: Sounds } | undefined;

/** For each syllable of the target, all characters that a recognizer may write for it. Kept for the last target. */
function listSounds(target: string, lang: TrainingLanguage): Sounds {
  const key = `${lang} ${target}`;
  if (latest?.key !== key) {
    const sounds = [...inOneSpelling(target)].map(
      (one) => new Set([one, ...getHomophones(one, lang).map(inOneSpelling)]),
    );
    latest = { key, sounds };
  }
  return latest.sounds;
}

/** Whether a text has the very sounds of the target, in whichever characters. */
export function soundsLike(target: string, said: string, lang: TrainingLanguage): boolean {
  const [sounds, syllables] = [listSounds(target, lang), [...inOneSpelling(said)]];
  return sounds.length === syllables.length && syllables.every((one, place) => sounds[place]!.has(one));
}

const PAUSES = /[\s\p{P}]+/u;
const HUM = /^[嗯呃额恩啊哦噢喔唉哎诶哈呀唔吖]$/u;

/** The answer without what was only said while looking for the next word, and without what was begun again. */
function listReadings(heard: string, target: string, lang: TrainingLanguage): string[] {
  const sounds = listSounds(target, lang);
  const isOwn = (piece: string) => [...piece].some((one) => sounds.some((alike) => alike.has(one)));
  const pieces = heard.split(PAUSES).map(inOneSpelling);
  const own = pieces.filter((piece) => isOwn(piece) || (piece.length === 1 && !HUM.test(piece))).join("");
  return [own, withoutRestarts(own, inOneSpelling(target))];
}

/**
 * The part of an answer that is the line, or else comes nearest to it. Who knows a poem by heart often can't stop, or begins with
 * the line before. An answer without the line stays whole.
 */
export function findLine(heard: string, target: string, lang: TrainingLanguage): string {
  const lines = [heard, ...listReadings(heard, target, lang)].map((text) => findNearest(text, target, lang));
  return lines.find((line) => soundsLike(target, line, lang)) ?? lines[0]!;
}

function findNearest(heard: string, target: string, lang: TrainingLanguage): string {
  const sounds = listSounds(target, lang);
  // For each beginning of the line: how much of it differs from what was heard last, and where that begins.
  let row = Array.from({ length: sounds.length + 1 }, (_, cost) => ({ cost, start: 0 }));
  let best = { cost: sounds.length / 2, start: 0, end: heard.length };
  for (const { 0: character, index } of heard.matchAll(/./gsu)) {
    const [spelled] = inOneSpelling(character);
    if (!spelled) continue;
    const end = index + character.length;
    const next = [{ cost: 0, start: end }];
    for (const [place, alike] of sounds.entries()) {
      const [kept, added, left] = [row[place]!, row[place + 1]!, next[place]!];
      const ways = [
        { cost: kept.cost + (alike.has(spelled) ? 0 : 1), start: place === 0 ? index : kept.start },
        { ...added, cost: added.cost + 1 },
        { ...left, cost: left.cost + 1 },
      ];
      next.push(ways.reduce((least, way) => (way.cost < least.cost ? way : least)));
    }
    row = next;
    if (row.at(-1)!.cost <= best.cost) best = { ...row.at(-1)!, end };
  }
  return heard.slice(best.start, best.end);
}
