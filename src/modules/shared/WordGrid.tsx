import type { CSSProperties, ReactNode } from "react";
import { classes } from "@/core/ui";

/** Longer answers may take two lines. */
const LONGEST_WORD = 4;

/** In characters; a digit is half as wide. */
const getLength = (word: string) => word.length - (word.match(/[ -~]/g)?.length ?? 0) * 0.45;

type WordGridProps = {
  /** What is written on the tiles. */
  words: readonly string[];
  /** Each word stands beside a letter. */
  lettered?: boolean;
  children: ReactNode;
};

/**
 * Answers in words: two or three side by side, unless a word would have to break. The last row is filled. Single
 * characters need to be large to be told apart.
 */
export function WordGrid({ words, lettered = false, children }: WordGridProps) {
  const longest = Math.min(LONGEST_WORD, Math.max(...words.map(getLength)));
  const width = longest * 1.75 + (lettered ? 4.25 : 1.125);
  const share = words.length === 3 ? "30%" : "42%";
  return (
    <div
      className={classes(
        "flex w-full flex-wrap gap-2 *:[flex:1_1_var(--tile)] md:gap-3",
        longest === 1 && "*:min-h-24 *:text-word",
      )}
      style={{ "--tile": `max(${share}, ${width}rem)` } as CSSProperties}
    >
      {children}
    </div>
  );
}
