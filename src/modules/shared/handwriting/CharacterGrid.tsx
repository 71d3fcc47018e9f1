import { classes } from "@/core/ui";
import { useCopyFace } from "./copyFace";

/** The more characters, the smaller the squares. In rem, so that the reader's own text size is obeyed. */
const DEFAULT_SIZES = [
  { upTo: 1, square: "size-[8rem]", character: "text-[4.5rem]", syllable: "text-guide" },
  { upTo: 3, square: "size-[7rem]", character: "text-[3.75rem]", syllable: "text-note" },
  { upTo: 5, square: "size-[5rem]", character: "text-[2.25rem]", syllable: "text-note" },
  {
    upTo: Number.POSITIVE_INFINITY,
    square: "size-[4rem]",
    character: "text-[1.875rem]",
    syllable: "text-note",
  },
];

/** For several words side by side. */
const COMPACT_SIZES = [
  { upTo: 1, square: "size-[4rem]", character: "text-[2.25rem]", syllable: "text-note" },
  { upTo: 3, square: "size-[3.5rem]", character: "text-[1.875rem]", syllable: "text-note" },
  { upTo: 5, square: "size-[3rem]", character: "text-[1.5rem]", syllable: "text-note" },
  {
    upTo: Number.POSITIVE_INFINITY,
    square: "size-[2.5rem]",
    character: "text-[1.25rem]",
    syllable: "text-note",
  },
];

const SIZES = { default: DEFAULT_SIZES, compact: COMPACT_SIZES };

const GUIDE = "absolute border-dashed border-wrong-mark/25";

type CharacterGridProps = {
  text: string;
  /** One syllable for each character, with spaces between them. */
  pinyin?: string;
  isCantonese: boolean;
  size?: keyof typeof SIZES;
};

/** A text as in a copybook: each character in a square of its own, with its sound under it. */
export function CharacterGrid({
  text,
  pinyin = "",
  isCantonese,
  size: sizes = "default",
}: CharacterGridProps) {
  const fontFamily = useCopyFace(isCantonese);
  const characters = [...text];
  const syllables = pinyin.trim().split(/\s+/);
  const size = SIZES[sizes].find(({ upTo }) => characters.length <= upTo)!;
  return (
    <div role="img" aria-label={text} className="flex flex-wrap justify-center gap-2 select-none">
      {characters.map((character, place) => (
        <span key={place} className="grid justify-items-center">
          <span
            className={classes(
              "relative grid place-items-center border-2 border-wrong-mark/70 bg-paper",
              size.square,
            )}
          >
            <span className={classes(GUIDE, "inset-x-0 top-1/2 border-t-2")} />
            <span className={classes(GUIDE, "inset-y-0 left-1/2 border-l-2")} />
            <span
              className={classes("relative leading-none font-bold", size.character)}
              style={{ fontFamily }}
            >
              {character}
            </span>
          </span>
          {syllables[place] && (
            <span className={classes("font-bold text-muted", size.syllable)}>{syllables[place]}</span>
          )}
        </span>
      ))}
    </div>
  );
}
