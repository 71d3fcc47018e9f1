/*
 * Shows the picture to be named, with a button for the rules and, depending on the level, the
 * written word or a button that uncovers it. Two local states hold what has been opened; both
 * start anew when the component is mounted. The rules dialog is drawn while its state is true and
 * closes through its callback.
 */
import { Eye, Info } from "lucide-react";
import { useState } from "react";
import { Button, IconButton, SafeImage } from "@/core/ui";
import type { GEFItem } from "@/engine";
import type { NamingLevel } from "./levels";
import { NamingRules } from "./NamingRules";

type NamingPictureProps = { item: GEFItem; namingCfg: NamingLevel; isCantonese: boolean };

/** The picture with the rules at its corner and, where the level allows it, the written word. */
export function NamingPicture({ item, namingCfg, isCantonese }: NamingPictureProps) {
  const { showTextButton, hintsAutoReveal, availableHints } = namingCfg;
  const { content: word, imageUrl = "" } = item.stimulus;
  // With both flags, as at level 1, the word is there at once. Level 2 has showTextButton alone
  // and starts with the button; levels 3 to 5 show neither. Once shown, the word can't be hidden
  // again.
  const [showsWord, setShowsWord] = useState(showTextButton && hintsAutoReveal);
  const [showsRules, setShowsRules] = useState(false);
  return (
    <div className="flex max-h-110 flex-1 flex-col items-center gap-2.5 @2xl:col-start-2 @2xl:row-start-1 @2xl:h-full @2xl:self-center @2xl:gap-4">
      <div
        data-asked
        className="answer-glow mt-1 min-h-36 w-full flex-1 rounded-card bg-white shadow-card @2xl:min-h-28"
      >
        <div className="absolute inset-2 @2xl:inset-5">
          <SafeImage src={imageUrl} alt={word} className="size-full" />
        </div>
        <IconButton
          icon={Info}
          label={isCantonese ? "訓練規則與評分標準" : "训练规则与评分标准"}
          className="absolute top-0.5 right-0.5 text-muted"
          onClick={() => setShowsRules(true)}
        />
      </div>
      {showsWord && <p className="text-word font-bold">{word}</p>}
      {showTextButton && !showsWord && (
        <Button look="quiet" size="compact" icon={Eye} onClick={() => setShowsWord(true)}>
          {isCantonese ? "顯示文字" : "显示文字"}
        </Button>
      )}
      {showsRules && (
        <NamingRules
          isCantonese={isCantonese}
          hasHints={availableHints.length > 0}
          onClose={() => setShowsRules(false)}
        />
      )}
    </div>
  );
}
