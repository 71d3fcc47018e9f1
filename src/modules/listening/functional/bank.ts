import { INSTRUCTIONS, type InstructionRow } from "./instructions.bank";
import { type FunctionalListeningOption, toOption } from "./objects";

export interface FunctionalListeningItem {
  id: string;
  /** 1-5 */
  level: number;
  /** "point": tap the picture of what is named. The others: do it, then say so. */
  type: "point" | "action" | "confirm";
  instruction: string;
  instructionHant: string;
  /** Of a point item; the right one first. */
  options?: readonly FunctionalListeningOption[];
  /** What the other items ask for, in other words. */
  description?: string;
  descriptionHant?: string;
}

function readRow(row: InstructionRow): Omit<FunctionalListeningItem, "id" | "level"> {
  const [type, instruction, instructionHant] = row;
  if (row[0] === "point") {
    const [, , , ...names] = row;
    return {
      type,
      instruction,
      instructionHant,
      options: names.map((name, place) => toOption(name, place === 0)),
    };
  }
  const [, , , description, descriptionHant] = row;
  return { type, instruction, instructionHant, description, descriptionHant };
}

export const FUNCTIONAL_LISTENING_BANK: readonly FunctionalListeningItem[] = Object.entries(
  INSTRUCTIONS,
).flatMap(([level, rows]) =>
  rows.map((row, index) => ({ id: `l${level}-${index + 1}`, level: Number(level), ...readRow(row) })),
);
