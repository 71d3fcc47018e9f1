import type { AiContentModuleId } from "@/content";
import { getExample } from "./prompts";

/** Practice goes on without them, or knows them by itself. */
const OPTIONAL_FIELDS = ["id", "level", "category", "imageUrl", "iconName", "iconColor"];

/** Whether everything is there, and nothing empty. */
function isLike(example: unknown, value: unknown): boolean {
  if (Array.isArray(example))
    return Array.isArray(value) && value.length > 0 && value.every((part) => isLike(example[0], part));
  if (typeof example !== "object" || example === null) return typeof value === typeof example && value !== "";
  const parts = Object(value) as Record<string, unknown>;
  return Object.entries(example).every(
    ([field, part]) => OPTIONAL_FIELDS.includes(field) || isLike(part, parts[field]),
  );
}

function listChineseTexts(value: unknown): string[] {
  if (typeof value === "object" && value !== null) return Object.values(value).flatMap(listChineseTexts);
  return /\p{Script=Han}/u.test(String(value)) ? [String(value)] : [];
}

/** Whether an item is what was asked for: complete, and neither the example itself nor one remark in every field. */
export function isItem(module: AiContentModuleId, level: number, value: unknown): boolean {
  const example = getExample(module, level);
  const samples = listChineseTexts(example);
  const texts = listChineseTexts(value);
  const isRemark = texts.length > 2 && new Set(texts).size === 1;
  return isLike(example, value) && !isRemark && !texts.some((text) => samples.includes(text));
}
