import { getLanguagePreference, readStoredRecord, type TrainingLanguage } from "./preference";
import { getUiStrings, type UiStringKey } from "./uiStrings";

const DIALECT_LABELS = {
  sichuan: "dialectSichuan",
  chongqing: "dialectChongqing",
  guizhou: "dialectGuizhou",
  yunnan: "dialectYunnan",
  hubei: "dialectHubei",
  shanghai: "dialectShanghai",
  jiangsu: "dialectJiangsu",
  zhejiang: "dialectZhejiang",
} as const satisfies Record<string, UiStringKey>;

/** The regional varieties of Mandarin for which dialect assistance exists. */
export type DialectId = keyof typeof DIALECT_LABELS;

export const DIALECT_IDS = Object.keys(DIALECT_LABELS) as readonly DialectId[];

/** Words in free-text dialect fields; the order of the rows decides, not the place in the text. */
const DIALECT_KEYWORDS: readonly (readonly [DialectId, readonly string[]])[] = [
  ["sichuan", ["四川", "川话", "成都"]],
  ["chongqing", ["重庆", "渝"]],
  ["guizhou", ["贵州", "贵阳", "黔"]],
  ["yunnan", ["云南", "昆明", "滇"]],
  ["hubei", ["湖北", "武汉", "鄂"]],
  ["shanghai", ["上海", "沪语", "沪", "吴语"]],
];

function isDialectId(value: unknown): value is DialectId {
  return typeof value === "string" && Object.hasOwn(DIALECT_LABELS, value);
}

function matchDialectKeyword(text: unknown): DialectId | undefined {
  if (typeof text !== "string") return undefined;
  return DIALECT_KEYWORDS.find(([, keywords]) => keywords.some((keyword) => text.includes(keyword)))?.[0];
}

/** Of whoever is signed in: their copy on the device, which `accounts` keeps. */
function readUserDialect(): DialectId | undefined {
  const dialect = readStoredRecord("aphasia_current_user_cache")?.dialect;
  return isDialectId(dialect) ? dialect : matchDialectKeyword(dialect);
}

/** The variety of Mandarin that speech recognition and judging should allow for, if any. Cantonese has none. */
export function getActiveDialect(language?: TrainingLanguage): string | undefined {
  const { dialectAssistEnabled, nativeDialect, trainingLanguage } = getLanguagePreference();
  if (!dialectAssistEnabled || (language ?? trainingLanguage) === "cantonese") return undefined;
  const isMandarin = !nativeDialect || nativeDialect === "mandarin" || nativeDialect === "cantonese";
  return readUserDialect() ?? (isMandarin ? undefined : nativeDialect);
}

/** What the user speaks, in words; an unknown variety is shown as it was entered. */
export function getUserDialectLabel(
  user: { trainingLanguage?: string | null; dialect?: string | null } | null | undefined,
): string {
  if (!user) return "";
  const strings = getUiStrings();
  if (user.trainingLanguage === "cantonese") return strings.dialectCantonese;
  if (!user.dialect || user.dialect === "mandarin") return strings.dialectMandarin;
  return isDialectId(user.dialect) ? strings[DIALECT_LABELS[user.dialect]] : user.dialect;
}
