import { BLANK } from "./banks/rows";

export interface FrameSegment {
  type: "text" | "blank";
  /** Empty for a blank. */
  value: string;
  /** Counts the blanks from 0; -1 for a text. */
  blankIndex: number;
}

export function parseFrameTemplate(template: string): FrameSegment[] {
  return template.split(BLANK).flatMap((text, index, texts) => {
    const segments: FrameSegment[] = [];
    if (text) segments.push({ type: "text", value: text, blankIndex: -1 });
    if (index < texts.length - 1) segments.push({ type: "blank", value: "", blankIndex: index });
    return segments;
  });
}
