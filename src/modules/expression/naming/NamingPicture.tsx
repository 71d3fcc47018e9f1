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
  const [showsWord, setShowsWord] = useState(showTextButton && hintsAutoReveal);
  const [showsRules, setShowsRules] = useState(false);
  return (
    <div className="grid justify-items-center gap-2.5 md:col-start-2 md:row-start-1 md:gap-4">
      <div className="answer-glow mx-1.5 mt-1 grid w-[calc(100%-0.75rem)] place-items-center rounded-card bg-white p-1.5 shadow-card md:p-5">
        <SafeImage src={imageUrl} alt={word} className="h-46 w-full md:h-[min(42dvh,22rem)]" />
        <IconButton
          icon={Info}
          label={isCantonese ? "訓練規則與評分標準" : "训练规则与评分标准"}
          className="absolute top-0.5 right-0.5 text-muted"
          onClick={() => setShowsRules(true)}
        />
      </div>
      {showsWord && <p className="text-word font-bold">{word}</p>}
      {showTextButton && !showsWord && (
        <Button
          look="quiet"
          size="guide"
          icon={Eye}
          className="min-h-touch text-base"
          onClick={() => setShowsWord(true)}
        >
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
