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

/** Whatever value the reply holds; the fallback when it holds none. An empty reply is an empty record. */
export function parseAiJson<T>(text: string, fallback: T): T {
  try {
    return JSON.parse(cleanAiJsonText(text));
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
