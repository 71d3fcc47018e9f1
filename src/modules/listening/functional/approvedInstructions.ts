import type { ApprovedContentItem } from "@/content";
import { attachFunctionalOptionIcons, type InstructionItem } from "./displayOptions";

/** Approved items in the form of the bank. Nobody has checked their fields; one without an id can't be told apart. */
export function readApprovedInstructions(items: readonly ApprovedContentItem[]): InstructionItem[] {
  return attachFunctionalOptionIcons(
    items.flatMap((item) => {
      if (typeof item.id !== "string" && typeof item.id !== "number") return [];
      const options = Array.isArray(item.options) ? item.options : [];
      return {
        id: String(item.id),
        level: Number(item.level),
        // Without options, or in a form that doesn't say what they are, it can still be carried out.
        type: item.type === "point" && options.length > 0 ? ("point" as const) : ("action" as const),
        instruction: readText(item.instruction),
        instructionHant: readText(item.instructionHant),
        description: readText(item.description),
        descriptionHant: readText(item.descriptionHant),
        options: options.map((option: Record<string, unknown> | null) => ({
          text: readText(option?.text),
          textHant: readText(option?.textHant),
          iconName: readText(option?.iconName),
          image: readText(option?.image),
        })),
      };
    }),
  );
}

const readText = (value: unknown): string => (typeof value === "string" ? value.trim() : "");
