import { inOneScript } from "@/language";

/** Looks for any of the patterns, which stand here in simplified characters, in texts of either script. */
export function inEitherScript(...patterns: string[]): (text: string) => boolean {
  const expression = new RegExp(inOneScript(patterns.join("|")), "iu");
  return (text) => expression.test(inOneScript(text));
}
