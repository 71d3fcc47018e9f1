import { judgeSemanticPlausibility, normalizeAnswerText } from "./plausibility";

const TEMPLATES: readonly (readonly [connectives: RegExp, template: string])[] = [
  [/先.*(再|然后|然後)/s, "先___，再___。"],
  [/如果.*就/s, "如果___，就___。"],
  [/(因为|因為).*所以/s, "因为___，所以___。"],
  [/(虽然|雖然).*但是/s, "虽然___，但是___。"],
  [/不但.*而且/s, "不但___，而且___。"],
  [/(一边.*一边|一邊.*一邊)/s, "一边___，一边___。"],
  [/既.*又/s, "既___，又___。"],
  [/又.*又/s, "又___，又___。"],
];

/** The sentence pattern that a hint asks for. */
export function deriveSentenceFrame(hint: string): string {
  const frame = hint
    .replace(/^场景：[^。]+。/, "")
    .replace(/^場景：[^。]+。/, "")
    .replace(/[写寫]2句[：:。]?/g, "")
    .trim();
  if (!frame) return hint;
  if (frame.includes("__")) return frame;
  return TEMPLATES.find(([connectives]) => connectives.test(frame))?.[1] ?? frame;
}

/** Whether a text holds the frame's fixed parts in their order, with something in each gap. */
export function matchSentenceFrame(frame: string, text: string): boolean {
  const said = normalizeAnswerText(text);
  const wanted = normalizeAnswerText(frame);
  if (!said || !wanted) return false;
  if (!frame.includes("__")) return said.includes(wanted);
  const parts = frame.split(/_{2,}/).map(normalizeAnswerText).filter(Boolean);
  if (!parts.length) return said.length >= 4;

  const beginsOpen = frame.trim().startsWith("__");
  const endsOpen = /_{2,}\s*[，。！？,.!?]*$/.test(frame.trim());
  let position = 0;
  for (const [index, part] of parts.entries()) {
    const found = said.indexOf(part, position);
    if (found < 0 || (found === position && (index > 0 || beginsOpen))) return false;
    position = found + part.length;
  }
  if (endsOpen && position === said.length) return false;
  return said.length > parts.join("").length;
}

export function judgeSentenceImitation(frameHint: string | undefined, text: string) {
  const { ok, reason } = judgeSemanticPlausibility(text);
  return {
    structureMatch: !!text.trim() && matchSentenceFrame(deriveSentenceFrame(frameHint ?? ""), text.trim()),
    semanticPlausible: ok,
    semanticReason: reason,
  };
}
