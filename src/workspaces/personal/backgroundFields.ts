import type { MedicalRecord, UiStringKey } from "@/core";
import { centerText } from "./centerTexts";

export type Background = Omit<MedicalRecord, "id" | "createdAt" | "rowId">;
export type BackgroundField = keyof Background;

/** In the order of the form. Those with a placeholder of their own are long texts, which have a box of several lines. */
export const BACKGROUND_FIELDS: readonly {
  field: BackgroundField;
  label: UiStringKey;
  placeholder?: UiStringKey;
  isWide?: boolean;
}[] = [
  {
    field: "clinicalDiagnosis",
    label: "clinicalDiagnosisLabel",
    placeholder: "diagnosisPlaceholder",
    isWide: true,
  },
  { field: "onsetDate", label: "onsetDate" },
  { field: "education", label: "educationLevel" },
  { field: "dialect", label: "dialectLabel" },
  { field: "diagnosis", label: "languageDiagnosis" },
  { field: "paralysisSide", label: "paralysisSide" },
  { field: "brunnstrom", label: "brunnstromLabel" },
  { field: "adlScore", label: "adlLabel" },
  { field: "sensoryImpairment", label: "sensoryImpairment" },
  { field: "swallowingDisorder", label: "swallowingDisorder" },
  { field: "oralApraxia", label: "oralApraxia" },
  { field: "pastHistory", label: "pastHistory", isWide: true },
  { field: "otherInfo", label: "otherMedicalInfo", placeholder: "otherMedicalPlaceholder", isWide: true },
];

export const EMPTY_BACKGROUND = Object.fromEntries(
  BACKGROUND_FIELDS.map(({ field }) => [field, ""]),
) as Background;

/** What the AI reads out of a text besides the form's own fields: it goes to the other information. */
const FURTHER_POINTS = [
  "communicationNeeds",
  "practiceFocus",
  "practicePreferences",
  "supportNeeds",
] as const;

/** What was typed since: a field that is as it was saved is done with. */
export const withoutSaved = (background: Background, saved: Background): Background =>
  Object.fromEntries(
    BACKGROUND_FIELDS.map(({ field }) => [
      field,
      background[field] === saved[field] ? "" : background[field],
    ]),
  ) as Background;

const toText = (value: unknown): string => {
  if (value === null || value === undefined) return "";
  return (typeof value === "string" ? value : JSON.stringify(value)).trim();
};

/** The fields that a document says something about. A field that it leaves open keeps what was typed there. */
export function toBackground(found: object): Partial<Background> {
  const reply = found as Record<string, unknown>;
  const further = FURTHER_POINTS.filter((point) => toText(reply[point])).map(
    (point) => `${centerText(point)}：${toText(reply[point])}`,
  );
  const otherInfo = [toText(reply.otherInfo), ...further].filter(Boolean).join("\n");
  const texts = BACKGROUND_FIELDS.map(({ field }) => [field, toText(reply[field])]);
  const background = { ...Object.fromEntries(texts), otherInfo };
  return Object.fromEntries(Object.entries(background).filter(([, text]) => text));
}

/** What several pages say about one person: each thing once. */
export function joinBackgrounds(backgrounds: readonly Partial<Background>[]): Partial<Background> {
  const facts = (field: BackgroundField) => new Set(backgrounds.flatMap((page) => page[field] ?? []));
  const texts = BACKGROUND_FIELDS.map(({ field }) => [field, [...facts(field)].join("；")]);
  return Object.fromEntries(texts.filter(([, text]) => text));
}
