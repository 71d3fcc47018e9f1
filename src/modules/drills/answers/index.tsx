import type { GEFInputType } from "@/engine";
import { NewAphasiaSelectionInput } from "./ChoiceInput";
import { NewAphasiaSpeechInput } from "./SpeechInput";
import type { NewAphasiaInputProps } from "./types";
import { NewAphasiaWritingInput } from "./WritingInput";

const INPUTS: Partial<Record<GEFInputType, typeof NewAphasiaSelectionInput>> = {
  speech: NewAphasiaSpeechInput,
  writing: NewAphasiaWritingInput,
};

/** The view of one item, by the way in which it is answered. */
export function NewAphasiaInputArea(props: NewAphasiaInputProps) {
  const Input = INPUTS[props.item.responseType] ?? NewAphasiaSelectionInput;
  return <Input {...props} />;
}
