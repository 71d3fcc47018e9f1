/**
 * One thing that a scene shows, with the words that tell it, parted by spaces; any of them will do. Word stems reach
 * furthest: 男 is in 男的, 男人 and 男孩. A "who" is also told by "he" or "somebody", once something else is told.
 */
export type Idea = readonly [mandarin: string, cantonese: string, kind?: "who"];

/**
 * By scene id: 3 to 5 ideas each. An account is whole from four fifths on, so of 5 ideas one may be left out and of
 * fewer none: what only some people mention belongs to another idea's words.
 */
export type SceneIdeas = Readonly<Record<number, readonly Idea[]>>;
