import { type DeviceStore, getDeviceStore } from "@/core";
import { type AACStyle, getCategoryNameHant, getCategoryStyle } from "./vocabulary";

/** One phrase of the board. The learner's own cards are stored in this form. */
export interface AACCard extends AACStyle {
  id: string;
  /** Shown and spoken in Mandarin. */
  zh: string;
  /** Shown and spoken in Cantonese. */
  zhHant: string;
  /** Always the simplified name. */
  category: string;
  categoryHant: string;
  iconName: string;
  /** From this level on the board offers the card. */
  level: number;
}

/** The cards belong to the device: whoever uses it finds them, also after a sign-out. */
const STORE_KEY = "aphasia_aac_custom_cards";

const isText = (value: unknown): value is string => typeof value === "string" && value.trim() !== "";

/** Null for what can't be shown, said or found again. */
function readCard(value: unknown): AACCard | null {
  const card = (value ?? {}) as AACCard;
  const { id, zh, zhHant, category, categoryHant, level } = card;
  if (![id, zh, zhHant, category, categoryHant].every(isText)) return null;
  if (!Number.isInteger(level) || level < 1 || level > 5) return null;
  // The colours may have had other names when the card was stored.
  return { ...card, ...getCategoryStyle(category) };
}

export function loadCustomAACCards(store: Pick<DeviceStore, "getItem"> = getDeviceStore()): AACCard[] {
  try {
    const stored = JSON.parse(store.getItem(STORE_KEY) ?? "[]");
    return Array.isArray(stored) ? stored.map(readCard).filter((card) => card !== null) : [];
  } catch {
    return [];
  }
}

/** Browsers delete what a page has stored after some weeks without a visit. For some these cards are their only voice. */
function askToKeep(): void {
  globalThis.navigator?.storage
    ?.persist?.()
    .catch((error) => console.warn("[AACBoard] The browser didn't answer:", error));
}

/** False when the device has no room: the cards then last as long as the board is open. */
export function saveCustomAACCards(
  cards: readonly AACCard[],
  store: Pick<DeviceStore, "setItem"> = getDeviceStore(),
): boolean {
  try {
    store.setItem(STORE_KEY, JSON.stringify(cards));
    if (cards.length > 0) askToKeep();
    return true;
  } catch (error) {
    console.error("[AACBoard] The cards could not be stored:", error);
    return false;
  }
}

/** Tells of cards that another tab has stored. Without them this one's next change would wipe those out. */
export function watchCustomAACCards(show: (cards: AACCard[]) => void): () => void {
  const onChange = ({ key }: StorageEvent) => {
    if (key === STORE_KEY) show(loadCustomAACCards());
  };
  window.addEventListener("storage", onChange);
  return () => window.removeEventListener("storage", onChange);
}

/** What the editor asks for. */
export type AACCardDraft = Pick<AACCard, "zh" | "zhHant" | "category" | "iconName" | "level">;

/** Whoever types in one field only gets the same text in both languages. */
export function readPhrases({ zh, zhHant }: Pick<AACCardDraft, "zh" | "zhHant">) {
  const [simplified, traditional] = [zh.trim(), zhHant.trim()];
  return { zh: simplified || traditional, zhHant: traditional || simplified };
}

export function buildCustomCard(draft: AACCardDraft, id = `custom-${Date.now()}`): AACCard {
  const { category, iconName, level } = draft;
  return {
    id,
    ...readPhrases(draft),
    category,
    categoryHant: getCategoryNameHant(category),
    iconName,
    ...getCategoryStyle(category),
    level,
  };
}

/** In the place of the card with the same id, or as the last. */
export const putCard = (cards: readonly AACCard[], card: AACCard): AACCard[] =>
  cards.some(({ id }) => id === card.id)
    ? cards.map((other) => (other.id === card.id ? card : other))
    : [...cards, card];
