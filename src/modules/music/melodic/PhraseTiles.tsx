import { classes } from "@/core/ui";

/** Up to so many syllables stand in one row of large tiles. */
const SHORT = 4;

/** A phrase as it is sung, low and high in turn. `sounding`: the place of the syllable that is heard now. */
export function PhraseTiles({ text, sounding }: { text: string; sounding: number | null }) {
  const characters = [...text].map((character, place) => ({ character, place }));
  const isShort = characters.length <= SHORT;
  // Where one row is too narrow it breaks in the middle, not before the last syllable.
  const middle = isShort ? 0 : Math.floor(characters.length / 2);
  const halves = [characters.slice(0, middle), characters.slice(middle)];
  const gap = isShort ? "gap-2.5" : "gap-x-1 gap-y-1 md:gap-x-1.5";
  return (
    <h2 aria-label={text} className={classes("flex flex-wrap justify-center", gap)}>
      {halves.map((half, index) => (
        <span key={index} aria-hidden className={classes("flex flex-wrap justify-center", gap)}>
          {half.map(({ character, place }) => (
            <span
              key={place}
              className={classes(
                "grid place-items-center leading-none font-bold transition-colors duration-150",
                isShort
                  ? "size-18 rounded-control text-[calc(--spacing(12))]"
                  : "size-10.5 rounded-chip text-[calc(--spacing(9))] md:size-13 md:text-word sideways:size-10.5 sideways:text-[calc(--spacing(9))]",
                place % 2 === 0 ? "mt-6 enlarged:mt-3" : "mb-6 enlarged:mb-3",
                place === sounding ? "bg-deep-indigo text-white" : "bg-tint-indigo text-deep-indigo",
              )}
            >
              {character}
            </span>
          ))}
        </span>
      ))}
    </h2>
  );
}
