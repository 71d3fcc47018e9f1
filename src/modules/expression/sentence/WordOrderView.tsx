/*
 * Has the learner put the words of a sentence in order by pressing them one after another. The
 * press that places the last word also judges the order, so there is no submit button. Until then
 * a word can go back from the strip to the tiles, or all of them can be reset. A right order leads
 * on to ReadAloudStep; a wrong one is handed in and can no longer be changed.
 */
import { useState } from "react";
import { randomShuffle } from "@/content";
import type { GEFAwaitingInputProps } from "@/engine";
import { Exercise, TaskCard, useHeldAnswer } from "@/modules/shared";
import { type Arrangement, chooseWord, putBackWord } from "./arrangement";
import { ReadAloudStep } from "./ReadAloudStep";
import { ArrangementDock, SentenceStrip, type Verdict, WordTiles } from "./SentenceParts";
import { StructureImageFrame } from "./StructureImageFrame";
import type { StructureItemMeta } from "./sessionItems";
import { SENTENCE_TEXTS } from "./texts";

type WordOrderViewProps = {
  answer: GEFAwaitingInputProps;
  meta: Extract<StructureItemMeta, { form: "element_organization" }>;
  /** In a cloud room the words lie in the same order on every device. */
  inCloudRoom: boolean;
};

/** The words of a sentence, to be put in order. */
export function WordOrderView({ answer, meta, inCloudRoom }: WordOrderViewProps) {
  const { item, lang, registerInteraction, submitInput } = answer;
  const { scrambledWords } = meta;
  const texts = SENTENCE_TEXTS[lang];
  const target = item.target.text;
  const [words, setWords] = useState<Arrangement>({ chosen: [], remaining: scrambledWords });
  const [verdict, setVerdict] = useState<Verdict>();
  // By the time every word is placed the verdict is set too, so the answer is held from the first
  // word on.
  useHeldAnswer(answer, words.chosen.length > 0 && "work");

  const choose = (place: number) => {
    registerInteraction();
    // Kept in a variable because setWords shows its effect only in the next render; here words
    // still lacks the word just pressed.
    const next = chooseWord(words, place);
    setWords(next);
    if (next.remaining.length > 0) return;
    const value = next.chosen.join(" ");
    // The target has single spaces between its words, so the joined text must match it exactly:
    // "衣服 把 她 晾起来" is wrong for "她 把 衣服 晾起来".
    setVerdict(value === target ? "right" : "wrong");
    if (value === target) return;
    // No credit for a partly right order, unlike in the word bank.
    void submitInput({ type: "selection", value, source: target, confidence: 0, timestamp: Date.now() });
  };

  if (verdict === "right") return <ReadAloudStep answer={answer} sentence={target} />;
  const { image } = meta.structureItem;
  return (
    <Exercise
      kind="building"
      asked={
        <TaskCard
          picture={
            image && (
              <StructureImageFrame src={image} alt="Sentence context" fallbackText={item.stimulus.content} />
            )
          }
        >
          <SentenceStrip
            words={words.chosen}
            fullSentence={scrambledWords}
            invitation={texts.orderHere}
            verdict={verdict}
            onTakeOut={(place) => setWords(putBackWord(words, place))}
          />
        </TaskCard>
      }
      dock={
        <ArrangementDock
          verdict={verdict}
          wrong={texts.wrongOrder}
          inCloudRoom={inCloudRoom}
          reset={texts.reset}
          onReset={() =>
            setWords({
              chosen: [],
              remaining: inCloudRoom ? scrambledWords : randomShuffle(scrambledWords),
            })
          }
        />
      }
    >
      {!verdict && <WordTiles words={words.remaining} allWords={scrambledWords} onChoose={choose} />}
    </Exercise>
  );
}
