import { Heart, House, type LucideIcon, ShoppingCart, UserRound } from "lucide-react";
import { classes, PAPERS, type Paper } from "@/core/ui";

/** The classes of a card: its ground, and the text and icon on it. */
export interface AACStyle {
  iconColor: string;
  color: string;
}

export function getPaperStyle(paper: Paper): AACStyle {
  const [color, iconColor] = PAPERS[paper].split(" ") as [string, string];
  return { iconColor, color };
}

/** In the order in which the editor offers them, with their traditional names. */
export const AAC_CATEGORY_NAMES_HANT = {
  需求: "需求",
  社交: "社交",
  生活: "生活",
  情感: "情感",
  医疗: "醫療",
} as const;

export type AACCategory = keyof typeof AAC_CATEGORY_NAMES_HANT;

export const AAC_CATEGORIES = Object.keys(AAC_CATEGORY_NAMES_HANT) as readonly AACCategory[];

/** What the learner's own cards of a category look like. */
export const AAC_CATEGORY_STYLES: Readonly<Record<AACCategory, AACStyle>> = {
  需求: getPaperStyle("red"),
  社交: getPaperStyle("yellow"),
  生活: getPaperStyle("green"),
  情感: getPaperStyle("purple"),
  医疗: getPaperStyle("orange"),
};

/** Stored cards may name a category or an icon that isn't here. */
const find = <Value,>(table: Readonly<Record<string, Value>>, name: string): Value | undefined =>
  Object.hasOwn(table, name) ? table[name] : undefined;

export const getCategoryStyle = (category: string): AACStyle =>
  find(AAC_CATEGORY_STYLES, category) ?? AAC_CATEGORY_STYLES.需求;

export const getCategoryNameHant = (category: string): string =>
  find(AAC_CATEGORY_NAMES_HANT, category) ?? category;

const ICONS = {
  heart: Heart,
  user: UserRound,
  home: House,
  "shopping-cart": ShoppingCart,
} satisfies Record<string, LucideIcon>;

export type AACIconName = keyof typeof ICONS;

export const AAC_ICON_NAMES = Object.keys(ICONS) as readonly AACIconName[];

export function renderAACIcon(iconName: string, colour: string) {
  const Icon = find<LucideIcon>(ICONS, iconName) ?? Heart;
  return <Icon aria-hidden className={classes("size-11", colour)} />;
}
