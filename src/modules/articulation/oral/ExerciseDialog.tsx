/*
 * Shows one exercise with its picture, its category and a description that can be read aloud. It
 * keeps no state: the parent mounts it for a selected exercise, and the footer button and the
 * dialog's own closing both end in the same `onClose`.
 */
import type { TrainingLanguage } from "@/core";
import { Badge, Button, Dialog, SafeImage } from "@/core/ui";
import { SpeakButton } from "@/engine";
import { getExerciseTexts, type OralMotorExercise } from "./types";

const TEXTS = {
  mandarin: { listen: "听一听", done: "做好了" },
  cantonese: { listen: "聽一聽", done: "做完喇" },
};

type ExerciseDialogProps = { exercise: OralMotorExercise; language: TrainingLanguage; onClose: () => void };

/** One exercise, large enough to imitate it from the picture. */
export function ExerciseDialog({ exercise, language, onClose }: ExerciseDialogProps) {
  const texts = TEXTS[language];
  // The name is both the title and the alt text: here the picture is what the learner imitates, so
  // it is described. The description shown is also the text that is spoken, so the voice language
  // must follow the same `language`.
  const { name, description, category } = getExerciseTexts(exercise, language);
  return (
    <Dialog
      title={name}
      onClose={onClose}
      className="sideways:max-w-2xl"
      footer={
        <Button wide onClick={onClose}>
          {texts.done}
        </Button>
      }
    >
      <div className="grid gap-3 sideways:grid-cols-2 sideways:items-center">
        <SafeImage
          src={exercise.gifUrl}
          alt={name}
          className="aspect-square max-h-[52dvh] w-full low:max-h-[30dvh]"
        />
        <div className="grid justify-items-start gap-3">
          <Badge paper="red">{category}</Badge>
          <div className="flex items-start gap-3">
            <SpeakButton
              text={description}
              lang={language === "cantonese" ? "zh-HK" : "zh-CN"}
              label={texts.listen}
            />
            <p>{description}</p>
          </div>
        </div>
      </div>
    </Dialog>
  );
}
