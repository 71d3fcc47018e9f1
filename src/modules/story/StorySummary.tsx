/*
 * Shows the result of a finished story: the average, a closing sentence with a note, a tile for
 * each scored sentence and the time taken. Sentences without a score count neither in the average
 * nor in the tiles.
 */
import { mean, type TrainingLanguage } from "@/core";
import { EndButtons, SummaryFigures, SummaryFrame, SummaryList, SummaryTile } from "@/engine";
import { getCareNotice } from "@/speech";
import { isScored } from "./sentences";
import type { StoryState } from "./session";
import { STORY_TEXTS } from "./texts";

/**
 * The limit belongs to the fair side, for the average as for each tile: 60 passes, 59 doesn't.
 */
const FAIR = 60;

type StorySummaryProps = {
  state: StoryState;
  language: TrainingLanguage;
  onBack: () => void;
  onAnother: () => void;
};

export function StorySummary({ state, language, onBack, onAnother }: StorySummaryProps) {
  const texts = STORY_TEXTS[language];
  const scored = state.sentences.filter(isScored);
  // Looks at all sentences and not just the scored ones, since a cry for help may have been the
  // only reading of its sentence. One is enough to replace the congratulation and drop the note.
  const needsCare = state.sentences.some((sentence) => sentence.needsCare);
  // Rounded before it is compared, so scores of 70 and 49 average 59.5, show as 60 and earn the
  // praise.
  const average = Math.round(mean(scored.map(({ score }) => score)));
  return (
    <SummaryFrame
      score={average}
      scoreLabel={texts.average}
      fairFrom={FAIR}
      sentence={needsCare ? getCareNotice(language === "cantonese") : texts.praise}
      note={needsCare ? undefined : average >= FAIR ? texts.goOn : texts.counts}
      buttons={
        <EndButtons onRestart={onAnother} onBack={onBack} restart={texts.another} leave={texts.leave} />
      }
    >
      <SummaryList>
        {scored.map(({ id, text, feedback, score }) => (
          <SummaryTile key={id} text={text} outcome={score >= FAIR ? "first" : "not_yet"} note={`${score}分`}>
            <p className="basis-full whitespace-pre-line text-muted">{feedback}</p>
          </SummaryTile>
        ))}
      </SummaryList>
      <SummaryFigures figures={[[texts.duration, `${state.seconds}s`]]} />
    </SummaryFrame>
  );
}
