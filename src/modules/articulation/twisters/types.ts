import type { Level } from "@/core/ui";

/** A tongue twister to read aloud. */
export interface TongueTwisterItem {
  id: number;
  text: string;
  level: Level;
}
