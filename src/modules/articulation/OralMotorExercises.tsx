/*
 * Shows the mouth exercises of one level as a grid of cards and opens a pressed card in a dialog.
 * A press goes two ways: to the visit, which notes that the exercise was looked at, and to the
 * selection, which mounts the dialog. The level chosen in the header decides which cards are shown
 * and is passed on to the visit as well. A welcome lies over the page until the learner starts.
 */
import { useState } from "react";
import { getLanguagePreference, getTrainingName } from "@/core";
import { Badge, type Level, SafeImage } from "@/core/ui";
import { TrainingHeader, TrainingWelcomeModal } from "@/engine";
import type { TrainingPageProps } from "@/modules/shared";
import { ExerciseDialog } from "./oral/ExerciseDialog";
import { ORAL_MOTOR_EXERCISES, ORAL_MOTOR_LEVEL_NAMES } from "./oral/exercises.bank";
import { getExerciseTexts, type OralMotorExercise } from "./oral/types";
import { useGalleryVisit } from "./oral/useGalleryVisit";

const TEXTS = {
  mandarin: {
    instruction: "请模仿下面的动作进行练习，以增强口部肌肉力量和灵活性",
    welcome: "模仿动作进行口部肌肉练习，增强力量和灵活性。",
    exercises: "个练习",
  },
  cantonese: {
    instruction: "請模仿下面嘅動作進行練習，增強口部肌肉力量同靈活性",
    welcome: "模仿動作進行口部肌肉練習，增強力量同靈活性。",
    exercises: "個練習",
  },
};

/** Movements of mouth, tongue, jaw and face to imitate from their pictures. Nothing is recorded or judged. */
export default function OralMotorExercises({ onBack }: TrainingPageProps) {
  // Read once, at the first render. A preference changed later doesn't switch the language of a
  // gallery that is already open.
  const [language] = useState(() => getLanguagePreference().trainingLanguage);
  const [level, setLevel] = useState<Level>(1);
  // Undefined means that no dialog is open. Closing sets it back and leaves the visit as it is.
  const [selected, setSelected] = useState<OralMotorExercise>();
  // Goes from false to true once. Choosing another level doesn't bring the welcome back.
  const [welcomed, setWelcomed] = useState(false);
  // Gets the level and language of the current render. Nothing below tells it to save: this
  // component only reports looks to it.
  const visit = useGalleryVisit(level, language);

  const isCantonese = language === "cantonese";
  const texts = TEXTS[language];
  const title = getTrainingName("SPEECH_ORAL_MOTOR", language);
  // These names are keyed by script, not by training language, so Cantonese has to be turned into
  // zhHant.
  const levelName = ORAL_MOTOR_LEVEL_NAMES[level][isCantonese ? "zhHant" : "zh"];
  const exercises = ORAL_MOTOR_EXERCISES.filter((exercise) => exercise.level === level);
  // The look counts when the dialog opens, not when it is closed, so an exercise still open when
  // the learner leaves has been noted too.
  const open = (exercise: OralMotorExercise) => {
    visit.view(exercise);
    setSelected(exercise);
  };

  return (
    <div className="relative min-h-full">
      <span
        title="GEF tracking active"
        className="absolute top-1.5 right-[calc(var(--corner,0px)+0.375rem)] size-2.5 animate-pulse rounded-full bg-teal"
      />
      <TrainingHeader
        startsClosed
        title={title}
        onBack={onBack}
        difficulty={level}
        onDifficultyChange={setLevel}
        language={language}
        instruction={texts.instruction}
      />
      <div className="mx-auto grid max-w-6xl gap-4 px-4 pt-4 pb-8 md:px-7">
        <h2 className="text-lead">
          L{level} — {levelName}{" "}
          <span className="font-normal text-base text-muted">
            ({exercises.length} {texts.exercises})
          </span>
        </h2>
        <ul className="grid grid-cols-2 gap-3 sideways:grid-cols-4 md:grid-cols-4 md:gap-4">
          {exercises.map((exercise) => {
            // The name is written under the picture within the same button, so the picture has an
            // empty alt: otherwise a screen reader would say the name twice.
            const { name, category } = getExerciseTexts(exercise, language);
            return (
              <li key={exercise.id} className="grid">
                <button
                  type="button"
                  onClick={() => open(exercise)}
                  className="grid justify-items-center gap-1.5 rounded-card bg-white p-3 shadow-card transition-transform duration-150 ease-calm active:scale-[0.98]"
                >
                  <SafeImage
                    src={exercise.gifUrl}
                    alt=""
                    fallbackText={name}
                    className="aspect-square w-full"
                  />
                  <Badge paper="red">{category}</Badge>
                  <span className="font-bold text-lead leading-tight">{name}</span>
                </button>
              </li>
            );
          })}
        </ul>
      </div>
      {selected && (
        <ExerciseDialog exercise={selected} language={language} onClose={() => setSelected(undefined)} />
      )}
      {!welcomed && (
        <TrainingWelcomeModal
          title={title}
          instruction={texts.welcome}
          isCantonese={isCantonese}
          language={language}
          onStart={() => setWelcomed(true)}
        />
      )}
    </div>
  );
}
