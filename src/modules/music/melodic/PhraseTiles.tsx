import { classes } from "@/core/ui";

/** The longer the phrase, the smaller its tiles: it should be seen at once. */
const SIZES = [
  { upTo: 4, look: "size-18 text-[3rem]" },
  { upTo: 9, look: "size-14 text-word" },
  { upTo: Number.POSITIVE_INFINITY, look: "size-11 rounded-chip! text-title" },
];

/** A phrase as it is sung, low and high in turn. `sounding`: the place of the syllable that is heard now. */
export function PhraseTiles({ text, sounding }: { text: string; sounding: number | null }) {
  const { look } = SIZES.find(({ upTo }) => text.length <= upTo)!;
  return (
    <h2 aria-label={text} className="flex flex-wrap justify-center gap-x-2.5 gap-y-1">
      {[...text].map((character, place) => (
        <span
          key={place}
          aria-hidden
          className={classes(
            "grid place-items-center rounded-control leading-none font-bold transition-colors duration-150",
            look,
            place % 2 === 0 ? "mt-6" : "mb-6",
            place === sounding ? "bg-deep-indigo text-white" : "bg-tint-indigo text-deep-indigo",
          )}
        >
          {character}
        </span>
      ))}
    </h2>
  );
}
