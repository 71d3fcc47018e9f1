import type { ApprovedContentItem } from "@/content";
import type { RepetitionEntry } from "./repetition.bank";

/**
 * Approved items as entries of the bank. The model that writes them has names of its own for some fields; one
 * without an id can't be told from the others and is left out.
 */
export function readApprovedEntries(items: readonly ApprovedContentItem[]): RepetitionEntry[] {
  return items.flatMap((item) => {
    const { id } = item;
    if (typeof id !== "number" && typeof id !== "string") return [];
    const readText = (...names: string[]) => {
      const text = names.map((name) => item[name]).find((value) => typeof value === "string" && value.trim());
      return typeof text === "string" ? text.trim() : "";
    };
    return {
      id,
      zh: readText("zh", "text"),
      zhHant: readText("zhHant", "textHant"),
      pinyin: readText("pinyin"),
      pinyinHant: readText("pinyinHant", "jyutping"),
      category: readText("category"),
      level: Number(item.level),
    };
  });
}
