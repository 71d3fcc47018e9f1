import { getLanguagePreference, readStoredRecord } from "./preference";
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

function readStoredUserDialect(): DialectId | undefined {
  const user = readStoredRecord("aphasia_current_user");
  if (isDialectId(user?.dialect)) return user.dialect;
  const records = Array.isArray(user?.medicalRecords) ? user.medicalRecords : [];
  for (const record of records) {
    const dialect = matchDialectKeyword(record?.dialect);
    if (dialect) return dialect;
  }
  return undefined;
}

/** The variety that speech recognition and judging should allow for, if any. */
export function getActiveDialect(): string | undefined {
  const { dialectAssistEnabled, nativeDialect } = getLanguagePreference();
  if (!dialectAssistEnabled) return undefined;
  const stored = readStoredUserDialect();
  if (stored) return stored;
  return nativeDialect && nativeDialect !== "mandarin" && nativeDialect !== "cantonese"
    ? nativeDialect
    : undefined;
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
