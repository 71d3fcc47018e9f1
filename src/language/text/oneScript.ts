import { SAME_CHARACTERS } from "./oneScript.table";
import { replaceCharacters } from "./replaceCharacters";

let simplified: ReadonlyMap<string, string> | undefined;

/**
 * The text with every traditional character, those of Hong Kong and Taiwan and other spellings folded into one
 * simplified form: 裡, 裏 and 里 become 里. Every character keeps
 * its place. Only for comparing two texts, never to be shown: 乾 and 幹 both become 干.
 */
export function inOneScript(text: string): string {
  simplified ??= new Map(
    SAME_CHARACTERS.split(" ").flatMap((group) => {
      const [one = "", ...others] = group;
      return others.map((other) => [other, one] as const);
    }),
  );
  return replaceCharacters(text, simplified);
}
