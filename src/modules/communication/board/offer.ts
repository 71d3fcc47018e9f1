import { BUILTIN_AAC_CARDS, type BuiltinAACCard } from "./cards.bank";
import type { AACCard } from "./customCards";

/** The tab that holds every card; the same word in both scripts. */
export const ALL_CARDS = "全部";

export interface OfferedCard extends AACCard, Partial<Pick<BuiltinAACCard, "picture">> {
  isCustom: boolean;
}

interface BoardChoice {
  level: number;
  tab: string;
  isCantonese: boolean;
}

/** The tabs and cards of a level. A chosen tab whose last card is gone gives way to the one with all of them. */
export function offerCards(customCards: readonly AACCard[], { level, tab, isCantonese }: BoardChoice) {
  const cards: OfferedCard[] = [
    ...BUILTIN_AAC_CARDS.map((card) => ({ ...card, isCustom: false })),
    ...customCards.map((card) => ({ ...card, isCustom: true })),
  ].filter((card) => card.level <= level);
  const labelOf = (card: AACCard) => (isCantonese ? card.categoryHant : card.category);
  const tabs = [ALL_CARDS, ...new Set(cards.map(labelOf))];
  const openTab = tabs.includes(tab) ? tab : ALL_CARDS;
  const shown = openTab === ALL_CARDS ? cards : cards.filter((card) => labelOf(card) === openTab);
  /** Missing while all of them are open. */
  const openCategory = openTab === ALL_CARDS ? undefined : shown[0]?.category;
  return { tabs, openTab, openCategory, cards: shown };
}
