/*
 * Lets the learner build a sentence around given keywords and judges it when it is submitted.
 * Words move between the two lists of one Arrangement: the strip shows the chosen ones, the tiles
 * the remaining ones. A right sentence is not handed in here; the view gives way to ReadAloudStep,
 * which asks for it to be spoken. A wrong one goes to submitInput at once, and the model sentence
 * takes the place of the tiles.
 */
import { Send } from "lucide-react";
import { useState } from "react";
import { randomShuffle } from "@/content";
import { getLocaleForTrainingLanguage } from "@/core";
import { Button } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { Exercise, TaskCard, useAutoSpeech, useHeldAnswer, usePromptVoice } from "@/modules/shared";
import { type Arrangement, chooseWord, putBackWord } from "./arrangement";
import { withoutSpaces } from "./banks/rows";
import { inLanguage } from "./levels";
import { ReadAloudStep } from "./ReadAloudStep";
import { ArrangementDock, LabelledBox, SentenceStrip, type Verdict, WordTiles } from "./SentenceParts";
import { StructureImageFrame } from "./StructureImageFrame";
import { getSentenceConfidence, isSentenceBuilt, scoreWordBankSentence } from "./scoring";
import type { StructureItemMeta } from "./sessionItems";
import { SENTENCE_TEXTS } from "./texts";

type WordBankViewProps = {
  answer: GEFAwaitingInputProps;
  meta: Extract<StructureItemMeta, { form: "intent_realization" }>;
  /** In a cloud room the words lie in the same order on every device. */
  inCloudRoom: boolean;
};

/** Keywords, and a bank of words to build a sentence around them. */
export function WordBankView({ answer, meta, inCloudRoom }: WordBankViewProps) {
  const { item, lang, isCantonese, registerInteraction, submitInput } = answer;
  const { structureItem, shuffledWordBank } = meta;
  const texts = SENTENCE_TEXTS[lang];
  const target = item.target.text;
  const keywords = inLanguage(lang, structureItem.keywords, structureItem.keywordsHant);
  // One string for the automatic reading and for the speaker button: 公园 and 散步 become "公园，散步".
  const spokenKeywords = keywords.join("，");
  // useState takes the bank on the first render only, so another item needs a fresh mount;
  // otherwise the words of the last one would stay.
  const [words, setWords] = useState<Arrangement>({ chosen: [], remaining: shuffledWordBank });
  const [verdict, setVerdict] = useState<Verdict>();
  // Held as work as long as a word is chosen. Taking out the last word or resetting turns this
  // back to false.
  useHeldAnswer(answer, words.chosen.length > 0 && "work");
  const { say } = usePromptVoice(isCantonese);
  useAutoSpeech(say, spokenKeywords, 0.8);

  const submit = () => {
    const scores = scoreWordBankSentence(words.chosen, target, keywords);
    // More than the exact target can pass: for "爷爷 在 公园 里 散步" the two keywords 公园 and 散步 are
    // enough.
    const isRight = isSentenceBuilt(words.chosen, target, scores);
    setVerdict(isRight ? "right" : "wrong");
    // Nothing is submitted for a right sentence, since the answer is still to be spoken in the
    // next step.
    if (isRight) return;
    // The verdict is set already and does not wait for this call. A wrong sentence can still earn
    // part of the confidence: "爷爷 在 公园" gets 0.7 for the target above.
    void submitInput({
      type: "selection",
      value: words.chosen.join(" "),
      source: target,
      confidence: getSentenceConfidence(scores),
      timestamp: Date.now(),
    });
  };

  // The whole target is read aloud, even if the learner built a shorter sentence. Hooks must stay
  // above this return, because React needs the same ones in the same order on each render.
  if (verdict === "right") return <ReadAloudStep answer={answer} sentence={target} />;
  const { image } = structureItem;
  return (
    <Exercise
      kind="building"
      asked={
        <TaskCard>
          {/* Side by side, so that all the words below fit on a phone. */}
          <div className="col-span-full flex items-center gap-3 text-left">
            {image && (
              <StructureImageFrame
                src={image}
                alt="Context"
                fallbackText={keywords.join("、")}
                className="h-24 md:h-40 low:h-18 enlarged:hidden sideways:h-16"
              />
            )}
            <LabelledBox
              label={texts.keywords}
              speech={{ text: spokenKeywords, lang: getLocaleForTrainingLanguage(lang) }}
            >
              <ul className="flex flex-wrap gap-x-4 text-lead leading-tight font-bold enlarged:text-base">
                {keywords.map((keyword) => (
                  <li key={keyword} className="whitespace-nowrap">
                    {keyword}
                  </li>
                ))}
              </ul>
            </LabelledBox>
          </div>
          <SentenceStrip
            words={words.chosen}
            fullSentence={target.split(" ")}
            invitation={texts.buildHere}
            verdict={verdict}
            onTakeOut={(place) => setWords(putBackWord(words, place))}
          />
        </TaskCard>
      }
      dock={
        <ArrangementDock
          verdict={verdict}
          wrong={texts.wrongSentence}
          inCloudRoom={inCloudRoom}
          reset={texts.reset}
          onReset={() =>
            setWords({
              chosen: [],
              remaining: inCloudRoom ? shuffledWordBank : randomShuffle(shuffledWordBank),
            })
          }
        >
          {words.chosen.length > 0 && (
            <Button icon={Send} className="flex-1" onClick={submit}>
              {texts.submit}
            </Button>
          )}
        </ArrangementDock>
      }
    >
      {verdict ? (
        // In a room nothing else shows it: there this view stays until the guide goes on.
        <LabelledBox label={texts.modelSentence}>
          <p className="text-lead font-bold">{withoutSpaces(target)}</p>
        </LabelledBox>
      ) : (
        <WordTiles
          words={words.remaining}
          allWords={shuffledWordBank}
          onChoose={(place) => {
            // Only choosing a word is reported as an interaction; taking one out or resetting is
            // not.
            registerInteraction();
            setWords(chooseWord(words, place));
          }}
        />
      )}
    </Exercise>
  );
}
