/** The part of a model's reply that should hold JSON: models like to wrap it in fences and prose. */
export function cleanAiJsonText(text: string | null | undefined): string {
  if (!text) return "{}";
  const unfenced = text
    .replace(/```json/gi, "")
    .replace(/```/g, "")
    .trim();
  const object = unfenced.indexOf("{");
  const list = unfenced.indexOf("[");
  const isObject = object >= 0 && (list < 0 || object < list);
  const start = isObject ? object : list;
  const end = unfenced.lastIndexOf(isObject ? "}" : "]");
  return start >= 0 && end > start ? unfenced.slice(start, end + 1) : unfenced;
}

/** Models break lines within texts, write Chinese signs between them, and set a comma too many. */
const mendJson = (json: string): string =>
  json
    .replace(/("(?:\\.|[^"\\])*")|“([^”]*)”|[：，]/g, (sign, text?: string, wideText?: string) => {
      if (text !== undefined) return text.replaceAll("\n", "\\n");
      if (wideText !== undefined) return JSON.stringify(wideText);
      return sign === "：" ? ":" : ",";
    })
    .replace(/("(?:\\.|[^"\\])*")|,(?=\s*[}\]])/g, "$1");

/** Whatever value the reply holds; the fallback when it holds none. An empty reply is an empty record. */
export function parseAiJson<T>(text: string, fallback: T): T {
  const json = mendJson(cleanAiJsonText(text));
  try {
    return JSON.parse(json);
  } catch {
    console.warn("JSON Parse Error:", text);
    return fallback;
  }
}

/** As `parseAiJson`, where only a record is of use: its fields may be missing, but they can be asked for. */
export function parseAiRecord<T extends object>(text: string, fallback: T): T {
  const value: unknown = parseAiJson<unknown>(text, fallback);
  return typeof value === "object" && value !== null && !Array.isArray(value) ? (value as T) : fallback;
}

/** Some models count to ten, or to one, whatever they were told: their best would be shown as 9 of 100. */
export const mayCountToTen = (...scores: readonly number[]): boolean => {
  const best = Math.max(...scores);
  return best > 0 && best <= 10;
};

/** Models write numbers as texts now and then: "95", "95分", "95/100". */
export function readNumber(value: unknown): number | undefined {
  if (typeof value === "number") return Number.isFinite(value) ? value : undefined;
  const [, number] =
    (typeof value === "string" && /^\s*(\d+(?:\.\d+)?)\s*(?:分|%|\/\s*100)?\s*$/.exec(value)) || [];
  return number === undefined ? undefined : Number(number);
}
