import { inOneScript } from "@/language";

/** As texts are compared with the examples: in one script, and whatever the number. */
export const spellReply = (text: string): string =>
  inOneScript(text.normalize("NFKC"))
    .toLowerCase()
    .replace(/\d+/g, "0")
    .replace(/[^\S\n]+/g, "");
