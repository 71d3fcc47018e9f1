import { BookOpen, Coffee, Hand, type LucideIcon, ShoppingBag, Utensils } from "lucide-react";
import type { ReactNode } from "react";
import { classes } from "@/core/ui";
import type { FunctionalListeningItem } from "./bank";
import type { FunctionalListeningOption } from "./objects";

/** An option as its card shows it. */
export interface DisplayOption {
  text: string;
  textHant: string;
  /** Stands in for a missing picture. */
  icon: ReactNode;
  image?: string;
}

/** An instruction with options that are ready to be shown. */
export type InstructionItem = Omit<FunctionalListeningItem, "options"> & {
  options?: readonly DisplayOption[];
};

type StoredOption = Pick<FunctionalListeningOption, "text" | "textHant"> & Partial<FunctionalListeningOption>;
type StoredItem = Omit<FunctionalListeningItem, "options"> & { options?: readonly StoredOption[] };

const GLYPHS: Readonly<Record<string, LucideIcon>> = {
  coffee: Coffee,
  "book-open": BookOpen,
  utensils: Utensils,
  "shopping-bag": ShoppingBag,
  hand: Hand,
};

export function functionalOptionIcon(iconName: string, colourClass: string): ReactNode {
  const Glyph = (Object.hasOwn(GLYPHS, iconName) && GLYPHS[iconName]) || Coffee;
  return <Glyph aria-hidden className={classes("size-6", colourClass)} />;
}

/** The stored colour of a glyph is not used: it differs on the right option and would give it away. */
export const attachFunctionalOptionIcons = (items: readonly StoredItem[]): InstructionItem[] =>
  items.map(({ options, ...item }) => ({
    ...item,
    ...(options && {
      options: options.map(({ text, textHant, iconName = "", image }) => ({
        text,
        textHant,
        icon: functionalOptionIcon(iconName, "text-brand"),
        image,
      })),
    }),
  }));

/** By plain code units: sorting by a device's own language would give two devices two orders. */
export function compareFunctionalOptions(a: DisplayOption, b: DisplayOption): number {
  const [left, right] = [a, b].map(({ text, textHant }) => `${text}|${textHant}`) as [string, string];
  if (left === right) return 0;
  return left < right ? -1 : 1;
}
