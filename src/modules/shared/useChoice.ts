/*
 * Keeps the id of the tapped option and lets it lock the item: `choose` sets it before submitting,
 * and `getTileProps` derives the tile's mark from it. A rejected submission clears it. After a
 * successful one it stays, so the next item needs a fresh mount.
 */
import { useState } from "react";
import type { GEFAwaitingInputProps, GEFOption } from "@/engine";
import { markChoice } from "./ChoiceTile";

type ChoiceAnswer = Pick<GEFAwaitingInputProps, "submitInput" | "registerInteraction"> &
  Partial<Pick<GEFAwaitingInputProps, "eliminatedOptionIds">>;

/** One tap that answers the item. What nobody could judge is not answered: the tap is given back. */
export function useChoice({ submitInput, registerInteraction, eliminatedOptionIds }: ChoiceAnswer) {
  const [chosenId, setChosenId] = useState<string | null>(null);

  const choose = ({ id, text }: Pick<GEFOption, "id" | "text">) => {
    // Later taps are dropped, on the same option too, so a judged item isn't submitted twice.
    if (chosenId !== null) return;
    setChosenId(id);
    registerInteraction();
    submitInput({
      type: "selection",
      value: id,
      source: text,
      confidence: 1,
      timestamp: Date.now(),
    }).catch((error) => {
      console.error("The choice couldn't be judged:", error);
      // Back at null, the guard in `choose` lets a tap through again.
      setChosenId(null);
    });
  };

  return {
    chosenId,
    choose,
    /** For the option's `ChoiceTile`. */
    getTileProps: (option: GEFOption) => ({
      mark: markChoice(option, chosenId),
      ruledOut: eliminatedOptionIds?.includes(option.id) ?? false,
      onClick: () => choose(option),
    }),
  };
}
