/*
 * Draws the screen for each kind of task and gathers the views in a table, from which
 * VisualWordFormTaskView picks one by the task's type. A view hands an Exercise what is asked and,
 * as its children, the options. What is asked is a card whose instruction can be read aloud or,
 * for a heard task, a card whose button speaks the answer. The views keep no choice of their own:
 * the props go on to the tiles, and a tap comes back through onSelect.
 */
import type { ComponentType } from "react";
import { classes, Phrases } from "@/core/ui";
import { SpeakButton, useOwnSpeech } from "@/engine";
import { Exercise, HeardCard, ListenButton, TaskCard } from "@/modules/shared";
import { getHeardText, getVisualWordFormStimulusText } from "./items";
import { TaskOptions, TaskTiles, type VisualWordFormTypeViewProps } from "./TaskOptions";
import { VISUAL_WORD_FORM_TEXTS } from "./texts";
import type { VisualWordFormTaskType } from "./types";

/**
 * For the repeat that the learner asks for: slower than the automatic first playing, which runs at
 * 1.
 */
const REPLAY_RATE = 0.9;

const getTexts = (isCantonese: boolean) => VISUAL_WORD_FORM_TEXTS[isCantonese ? "cantonese" : "mandarin"];

/** Beside each other, on a phone too, but never so narrow that a word would have to break. */
const THREE = "grid-cols-[repeat(auto-fit,minmax(min(100%,5.5rem),1fr))]";
/**
 * Wider columns, for answers that are phrases. Two of 9rem with a gap of 0.75rem need 18.75rem; in
 * a narrower grid they stand below each other. The min(100%, …) keeps a single column from growing
 * wider than the grid itself.
 */
const TWO = "grid-cols-[repeat(auto-fit,minmax(min(100%,9rem),1fr))]";

type InstructionProps = { instruction: string; isCantonese: boolean };

/** Only the instruction is read aloud: the task is to be read, and often says the answer. */
const InstructionSpeaker = ({ instruction, isCantonese }: InstructionProps) => (
  <SpeakButton text={instruction} lang={isCantonese ? "zh-HK" : "zh-CN"} />
);

/**
 * With a task, the card shows the instruction and the task. Without one, the instruction takes the
 * task's place, and task && leaves its own place empty so that it isn't shown twice. The speaker
 * says the instruction in both cases.
 */
const InstructionCard = ({ task, ...props }: InstructionProps & { task?: string }) => (
  <TaskCard
    speaker={<InstructionSpeaker {...props} />}
    instruction={task && props.instruction}
    task={task ?? props.instruction}
  />
);

/** The answer itself is heard, and written nowhere. */
function Heard({ prompt, text, isCantonese }: { prompt: string; text: string; isCantonese: boolean }) {
  // Serves the repeat alone. The first playing is started by VisualWordFormTaskView, so the word
  // is heard without a tap.
  const { speaking, start } = useOwnSpeech();
  return (
    <HeardCard
      button={
        <ListenButton
          speaking={speaking}
          label={getTexts(isCantonese).replay}
          onClick={() => start(text, isCantonese ? "zh-HK" : "zh-CN", REPLAY_RATE)}
        />
      }
    >
      <h2 className="phrases text-prompt font-bold enlarged:text-lead">
        <Phrases text={prompt} />
      </h2>
    </HeardCard>
  );
}

/**
 * The options are all there is to look at, so the instruction is the whole question and no task is
 * passed to the card.
 */
export function CharExistenceView(props: VisualWordFormTypeViewProps<"char_existence">) {
  return (
    <Exercise
      asked={
        <InstructionCard
          instruction={getTexts(props.isCantonese).chooseCharacter}
          isCantonese={props.isCantonese}
        />
      }
    >
      <TaskOptions {...props} className={classes(THREE, "text-[3.5rem]")} />
    </Exercise>
  );
}

/**
 * The fixed grid-cols-2 keeps the character and the picture side by side at any width, where TWO
 * would stack them for lack of room. Their size is 5rem but at most 30vw, which at 16px to the rem
 * takes over on screens narrower than about 267px.
 */
export function CharVsImageView(props: VisualWordFormTypeViewProps<"char_vs_image">) {
  return (
    <Exercise
      asked={
        <InstructionCard
          instruction={getTexts(props.isCantonese).whichIsCharacter}
          isCantonese={props.isCantonese}
        />
      }
    >
      <TaskOptions
        {...props}
        className="mx-auto max-w-md grid-cols-2 text-[min(5rem,30vw)] sideways:text-[3.5rem] [&>button]:aspect-square sideways:[&>button]:aspect-auto"
      />
    </Exercise>
  );
}

export function CharDiscriminationTaskView(props: VisualWordFormTypeViewProps<"char_discrimination">) {
  const { task, isCantonese } = props;
  const texts = getTexts(isCantonese);
  // Empty unless the task is only heard, so one value both picks the card and is the text to
  // speak. The card for reading writes the target in 「」, which would give a heard task away.
  const heard = getHeardText(task, isCantonese);
  return (
    <Exercise
      asked={
        heard ? (
          <Heard prompt={texts.hearCharacter} text={heard} isCantonese={isCantonese} />
        ) : (
          <InstructionCard
            isCantonese={isCantonese}
            instruction={texts.choose}
            task={`「${getVisualWordFormStimulusText(task, isCantonese)}」`}
          />
        )
      }
    >
      <TaskOptions {...props} className={classes(THREE, "text-[3.5rem]")} />
    </Exercise>
  );
}

export function CorrectFormTaskView(props: VisualWordFormTypeViewProps<"correct_form">) {
  const { task, isCantonese } = props;
  const texts = getTexts(isCantonese);
  // False for a task of whole words, so it decides both the card and the size of the writing. In
  // the card the blank gets a space on either side; replace changes only the first ___, which is
  // enough as long as a context has a single blank.
  const context = task.subType === "char_context" && (isCantonese ? task.contextHant : task.context);
  return (
    <Exercise
      asked={
        context ? (
          <InstructionCard
            instruction={texts.whichFits}
            task={context.replace("___", " ___ ")}
            isCantonese={isCantonese}
          />
        ) : (
          <InstructionCard instruction={texts.whichForm} isCantonese={isCantonese} />
        )
      }
    >
      <TaskOptions {...props} className={classes(THREE, context ? "text-[3.5rem]" : "text-word")} />
    </Exercise>
  );
}

/**
 * Unlike the view for single characters, the card for reading doesn't name the target: the right
 * word is the one option that is written correctly, and showing it would answer the task.
 */
export function LexicalFormView(props: VisualWordFormTypeViewProps<"lexical_form">) {
  const { task, isCantonese } = props;
  const texts = getTexts(isCantonese);
  const heard = getHeardText(task, isCantonese);
  return (
    <Exercise
      asked={
        heard ? (
          <Heard prompt={texts.hearWord} text={heard} isCantonese={isCantonese} />
        ) : (
          <InstructionCard instruction={texts.chooseWord} isCantonese={isCantonese} />
        )
      }
    >
      <TaskOptions {...props} className={classes(THREE, "text-prompt sm:text-title")} />
    </Exercise>
  );
}

/**
 * Uses TaskTiles without the grid of TaskOptions, and tells the Exercise through pictures how many
 * there are and that they carry names. The card shows the word but reads only the instruction
 * aloud, since hearing the word would spare the learner reading it.
 */
export function WordToImageTaskView(props: VisualWordFormTypeViewProps<"word_to_image">) {
  const { task, isCantonese } = props;
  return (
    <Exercise
      pictures={{ count: task.options.length, named: true }}
      asked={
        <InstructionCard
          isCantonese={isCantonese}
          instruction={getTexts(isCantonese).choosePicture}
          task={isCantonese ? task.wordHant : task.word}
        />
      }
    >
      <TaskTiles {...props} />
    </Exercise>
  );
}

export function WordToActionTaskView(props: VisualWordFormTypeViewProps<"word_to_action">) {
  const { task, isCantonese } = props;
  // Takes the part that the fixed instruction has in the other views: it belongs to the task and
  // is what the speaker reads, while the word on the card stays unspoken.
  const question = isCantonese ? task.questionHant : task.question;
  return (
    <Exercise
      asked={
        <TaskCard
          speaker={<InstructionSpeaker instruction={question} isCantonese={isCantonese} />}
          task={isCantonese ? task.wordHant : task.word}
        >
          {/* Without the question the answers make no sense: it stays on the smallest screen. */}
          <p className="phrases col-span-full leading-snug text-muted">
            <Phrases text={question} />
          </p>
        </TaskCard>
      }
    >
      <TaskOptions {...props} className={classes(TWO, "text-prompt")} />
    </Exercise>
  );
}

/**
 * Mapped over all types of task, so a type added to VisualWordFormTaskType doesn't compile until
 * it has a view in the table. Each entry keeps the props of its own type.
 */
type TypeViews = { [Type in VisualWordFormTaskType]: ComponentType<VisualWordFormTypeViewProps<Type>> };

export const TYPE_VIEWS: TypeViews = {
  char_existence: CharExistenceView,
  char_vs_image: CharVsImageView,
  char_discrimination: CharDiscriminationTaskView,
  correct_form: CorrectFormTaskView,
  lexical_form: LexicalFormView,
  word_to_image: WordToImageTaskView,
  word_to_action: WordToActionTaskView,
};
