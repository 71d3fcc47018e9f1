/*
 * Renders an item's stimulus and, for selection items, a grid of option buttons. A tap sends the
 * option's id with a timestamp through submitInput, and the outcome is left to the caller. The
 * only state kept here is whether the last submission failed, which shows a notice asking the
 * learner to try again.
 */
import { useState } from "react";
import { useLanguage } from "@/core";
import { Card, classes, Notice, Phrases, SafeImage } from "@/core/ui";
import type { GEFInput, GEFItem, GEFOption } from "../types";

type GEFDefaultStimulusViewProps = {
  item: GEFItem;
  /**
   * May return a promise; a rejection means that the answer was not judged.
   */
  submitInput: (input: GEFInput) => unknown;
  /**
   * Options listed here are dimmed and greyed but keep their place in the grid, so the others do
   * not move.
   */
  eliminatedOptionIds?: readonly string[];
};

/** Picture, text and options of an item whose page draws no view of its own. */
export function GEFDefaultStimulusView(props: GEFDefaultStimulusViewProps) {
  const { item, submitInput, eliminatedOptionIds = [] } = props;
  const { imageUrl, content } = item.stimulus;
  const { isCantonese } = useLanguage();
  const [unjudged, setUnjudged] = useState(false);

  const choose = async (option: GEFOption) => {
    // Removes the notice of an earlier failure before the new attempt, so it shows again only if
    // this one fails too.
    setUnjudged(false);
    try {
      // The await is needed for the catch to see a rejected promise as well as a direct throw.
      await submitInput({ type: "selection", value: option.id, timestamp: Date.now() });
    } catch {
      setUnjudged(true);
    }
  };

  return (
    <div className="grid justify-items-center gap-4 p-4">
      <Card className="answer-glow grid justify-items-center gap-4">
        {imageUrl && <SafeImage src={imageUrl} alt="" className="size-48" />}
        {content && (
          <p className="phrases text-center text-prompt font-bold">
            <Phrases text={content} />
          </p>
        )}
      </Card>
      {item.responseType === "selection" && item.options && (
        <div className="grid w-full max-w-80 grid-cols-2 gap-3">
          {item.options.map((option) => (
            <button
              key={option.id}
              type="button"
              onClick={() => choose(option)}
              className={classes(
                "grid min-h-action place-items-center gap-2 rounded-control bg-white p-3 text-lead font-bold ring-2 ring-inset ring-edge transition-[opacity,scale] duration-300 ease-calm active:bg-brand-soft",
                eliminatedOptionIds.includes(option.id) && "scale-95 opacity-40 grayscale",
              )}
            >
              {option.imageUrl && <SafeImage src={option.imageUrl} alt="" className="size-12" />}
              {option.text}
            </button>
          ))}
        </div>
      )}
      {unjudged && (
        <Notice
          meaning="wrong"
          title={isCantonese ? "提交失敗，請重試" : "提交失败，请重试"}
          className="in-data-leavable:hidden"
        />
      )}
    </div>
  );
}
