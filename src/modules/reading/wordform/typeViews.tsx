import type { ComponentType, ReactNode } from "react";
import { classes } from "@/core/ui";
import { SpeakButton } from "@/engine";
import { getHeardText, getVisualWordFormStimulusText } from "./items";
import { TaskOptions, type VisualWordFormTypeViewProps } from "./TaskOptions";
import { VISUAL_WORD_FORM_TEXTS } from "./texts";
import type { VisualWordFormTaskType } from "./types";

const getTexts = (isCantonese: boolean) => VISUAL_WORD_FORM_TEXTS[isCantonese ? "cantonese" : "mandarin"];

/** Beside each other, on a phone too, but never so narrow that a word would have to break. */
const THREE = "max-w-xl grid-cols-[repeat(auto-fit,minmax(min(100%,6rem),1fr))]";
const TWO = "max-w-xl grid-cols-[repeat(auto-fit,minmax(min(100%,9rem),1fr))]";

/** What stands above the options; on a phone held sideways in one row, so that they are seen too. */
const Head = ({ children }: { children: ReactNode }) => (
  <div className="grid place-items-center gap-3 sideways:flex sideways:gap-5">{children}</div>
);

const Prompt = ({ children }: { children: ReactNode }) => (
  <h2 className="phrases text-center text-prompt">{children}</h2>
);

/** What the task is about, large. */
const Shown = ({ children, className }: { children: ReactNode; className: string }) => (
  <p className={classes("text-center font-bold text-balance", className)}>{children}</p>
);

/** The answer itself is heard, and written nowhere. */
function Heard({ prompt, text, isCantonese }: { prompt: string; text: string; isCantonese: boolean }) {
  const { replay } = getTexts(isCantonese);
  return (
    <>
      <h2 className="text-center text-base text-muted">{prompt}</h2>
      <SpeakButton text={text} lang={isCantonese ? "zh-HK" : "zh-CN"} caption={replay} label={replay} />
    </>
  );
}

export function CharExistenceView(props: VisualWordFormTypeViewProps<"char_existence">) {
  return (
    <>
      <Prompt>{getTexts(props.isCantonese).chooseCharacter}</Prompt>
      <TaskOptions {...props} className={classes(THREE, "text-[3.5rem]")} />
    </>
  );
}

export function CharVsImageView(props: VisualWordFormTypeViewProps<"char_vs_image">) {
  return (
    <>
      <Prompt>{getTexts(props.isCantonese).whichIsCharacter}</Prompt>
      <TaskOptions
        {...props}
        className="max-w-[clamp(16.75rem,200dvh-31.25rem,24.75rem)] grid-cols-2 text-[min(5rem,30vw)] [&>button]:aspect-square"
      />
    </>
  );
}

export function CharDiscriminationTaskView(props: VisualWordFormTypeViewProps<"char_discrimination">) {
  const { task, isCantonese } = props;
  const texts = getTexts(isCantonese);
  const heard = getHeardText(task, isCantonese);
  return (
    <>
      <Head>
        {heard ? (
          <Heard prompt={texts.hearCharacter} text={heard} isCantonese={isCantonese} />
        ) : (
          <>
            <Prompt>{texts.choose}</Prompt>
            <Shown className="text-[3.5rem]">「{getVisualWordFormStimulusText(task, isCantonese)}」</Shown>
          </>
        )}
      </Head>
      <TaskOptions {...props} className={classes(THREE, "text-[3.5rem]")} />
    </>
  );
}

export function CorrectFormTaskView(props: VisualWordFormTypeViewProps<"correct_form">) {
  const { task, isCantonese } = props;
  const texts = getTexts(isCantonese);
  const context = task.subType === "char_context" && (isCantonese ? task.contextHant : task.context);
  return (
    <>
      <Head>
        <Prompt>{context ? texts.whichFits : texts.whichForm}</Prompt>
        {context && <Shown className="text-word">{context.replace("___", " ___ ")}</Shown>}
      </Head>
      <TaskOptions {...props} className={classes(THREE, context ? "text-[3.5rem]" : "text-word")} />
    </>
  );
}

export function LexicalFormView(props: VisualWordFormTypeViewProps<"lexical_form">) {
  const { task, isCantonese } = props;
  const texts = getTexts(isCantonese);
  const heard = getHeardText(task, isCantonese);
  return (
    <>
      <Head>
        {heard ? (
          <Heard prompt={texts.hearWord} text={heard} isCantonese={isCantonese} />
        ) : (
          <Prompt>{texts.chooseWord}</Prompt>
        )}
      </Head>
      <TaskOptions {...props} className={classes(THREE, "text-prompt sm:text-title")} />
    </>
  );
}

export function WordToImageTaskView(props: VisualWordFormTypeViewProps<"word_to_image">) {
  const { task, isCantonese } = props;
  return (
    <>
      <Head>
        <Prompt>{getTexts(isCantonese).choosePicture}</Prompt>
        <Shown className="rounded-control border-3 border-dashed border-teal bg-white px-6 py-2 text-word">
          {isCantonese ? task.wordHant : task.word}
        </Shown>
      </Head>
      <TaskOptions {...props} pictures={task.options.map(({ emoji }) => emoji)} className={THREE} />
    </>
  );
}

export function WordToActionTaskView(props: VisualWordFormTypeViewProps<"word_to_action">) {
  const { task, isCantonese } = props;
  return (
    <>
      <Head>
        <Shown className="rounded-control bg-white px-6 py-3 text-word shadow-card">
          {isCantonese ? task.wordHant : task.word}
        </Shown>
        <Prompt>{isCantonese ? task.questionHant : task.question}</Prompt>
      </Head>
      <TaskOptions {...props} className={classes(TWO, "text-lead")} />
    </>
  );
}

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
