import { Check, Info, Lightbulb, type LucideIcon, RotateCcw, TriangleAlert } from "lucide-react";

export type Meaning = "correct" | "almost" | "help" | "wrong" | "info";

/** Every meaning has its sign, so that none rests on colour alone. */
export const MEANINGS: Readonly<Record<Meaning, { sign: LucideIcon; soft: string }>> = {
  correct: { sign: Check, soft: "bg-correct-soft text-correct" },
  almost: { sign: RotateCcw, soft: "bg-almost-soft text-almost" },
  help: { sign: Lightbulb, soft: "bg-help-soft text-help" },
  wrong: { sign: TriangleAlert, soft: "bg-wrong-soft text-wrong" },
  info: { sign: Info, soft: "bg-info-soft text-info" },
};
