/*
 * Makes the sound of pages being turned from filtered noise, crackling specks and two soft knocks.
 * Each listed time gets a newly made page with a slightly random level, mixed into one silent
 * signal. Stiffness lowers most of the filter pitches and strengthens the crackle. The mix is
 * returned dry, with no room added.
 */
import type { Recording } from "..";
import { burst } from "../kit/bits";
import type { Dice } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { specks, white } from "../kit/noise";
import { add, fade, line, type Signal, silence } from "../kit/signal";

interface Book {
  /** When each page is turned. */
  pages: readonly number[];
  /** Seconds for one page. */
  turn: number;
  /** Stiff paper sounds deeper and crackles more. */
  stiff: number;
  seconds: number;
}

/** A finger slides under the corner, the page bends and flies over, and drops on the others. */
function page(throws: Dice, { turn, stiff }: Book): Signal {
  // The extra 0.3 seconds hold the landing, which starts at 95 % of the turn and runs past its
  // end.
  const sound = silence(turn + 0.3);
  const slide = bandpass(white(turn * 0.4, throws), 5200, 1);
  add(sound, fade(slide, line([0, 0], [turn * 0.2, 0.4], [turn * 0.4, 0])));
  // The rush of air rises as the page speeds up and sinks as it settles: for stiffness 1 from 900
  // to 3200, then 1200.
  const sweep = line([0, 900 / stiff], [turn * 0.7, 3200 / stiff], [turn, 1200 / stiff]);
  const air = bandpass(white(turn, throws), sweep, 0.9);
  add(sound, fade(air, line([0, 0], [turn * 0.3, 0.25], [turn * 0.75, 1], [turn, 0])));
  // Squaring packs the specks towards the end: 60 a second at first, 235 halfway, 760 at the last.
  const crackle = bandpass(
    specks(turn, throws, (now) => 60 + 700 * (now / turn) ** 2),
    2800 / stiff,
    0.9,
  );
  add(sound, fade(crackle, line([0, 0.4], [turn * 0.8, 1], [turn, 0.2])), 0, 0.35 * stiff);
  // A dull thud and, at the same moment, a bright slap make up the landing.
  add(sound, burst(throws, { hertz: 420 / stiff, seconds: 0.09 }), turn * 0.95, 0.9);
  return add(sound, burst(throws, { hertz: 2400, seconds: 0.06, attack: 0.008 }), turn * 0.95, 0.5);
}

const reading =
  (book: Book): Recording =>
  (throws) => {
    const sound = silence(book.seconds);
    for (const start of book.pages) add(sound, page(throws, book), start, throws.near(1, 0.2));
    return sound;
  };

export default [
  reading({ pages: [0.15, 1.2, 2.3], turn: 0.6, stiff: 1, seconds: 3.4 }),
  reading({ pages: [0.15, 1.6], turn: 0.85, stiff: 1.3, seconds: 3 }),
  // Leafing for a place.
  reading({ pages: [0.15, 0.6, 1.05, 1.5, 2.3], turn: 0.4, stiff: 0.9, seconds: 3.2 }),
  reading({ pages: [0.15, 1.4, 2.7], turn: 0.7, stiff: 1.5, seconds: 3.8 }),
  reading({ pages: [0.15, 1.1, 1.8], turn: 0.5, stiff: 1.15, seconds: 2.8 }),
];
