import { classes } from "@/core/ui";

/** The look of an option's button: all options show what they were once one of them is chosen. */
export function getVisualWordFormOptionStyle(selected: boolean, correct: boolean, answered: boolean): string {
  return classes("border-4 transition duration-300 ease-calm", getStateStyle(selected, correct, answered));
}

function getStateStyle(selected: boolean, correct: boolean, answered: boolean): string {
  if (selected) {
    return correct
      ? "scale-105 border-correct-mark bg-correct-soft shadow-float"
      : "scale-95 border-wrong-mark bg-wrong-soft";
  }
  if (answered) {
    return correct ? "border-correct-mark/50 bg-correct-soft/50" : "border-transparent bg-white opacity-40";
  }
  return "border-edge/50 bg-white hover:scale-102 hover:border-correct-mark hover:shadow-float";
}
