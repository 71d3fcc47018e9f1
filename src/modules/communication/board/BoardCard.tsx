/*
 * Draws one card of the board as a button that speaks, with a second button for editing on the
 * learner's own cards. The look is kept apart in `TILE` and `CardFace`, so that the editor's
 * preview uses the same parts. The card holds no state: speaking and editing are reported to the
 * board, which passes back whether this card is being spoken.
 */
import { Pencil } from "lucide-react";
import type { Ref } from "react";
import { classes } from "@/core/ui";
import { AnimatedSpeakerIcon } from "@/engine";
import type { OfferedCard } from "./offer";
import type { BoardTexts } from "./texts";
import { renderAACIcon } from "./vocabulary";

/**
 * Layout only. The colours come from the card or, in the preview, from its category.
 */
export const TILE =
  "lens grid min-h-34 w-full content-center justify-items-center gap-2 rounded-tile px-2 py-3 md:min-h-42";

/** What a card looks like, on the board and while it is being made. */
export function CardFace({
  card,
  phrase,
}: {
  /**
   * Just the fields that are drawn, so the editor can show a draft that isn't a card yet.
   */
  card: Pick<OfferedCard, "iconName" | "iconColor" | "picture">;
  phrase: string;
}) {
  // A picture wins over the icon. Its `alt` is empty because the phrase beneath says the same.
  return (
    <>
      {card.picture ? (
        <img src={card.picture} alt="" className="size-[5rem] rounded-full bg-white p-1" />
      ) : (
        renderAACIcon(card.iconName, card.iconColor)
      )}
      <span className="text-balance text-center text-prompt font-bold leading-tight wrap-anywhere md:text-title">
        {phrase}
      </span>
    </>
  );
}

type BoardCardProps = {
  /**
   * Reaches the list item, which lets the board scroll to a card that was just kept.
   */
  ref?: Ref<HTMLLIElement>;
  card: OfferedCard;
  /**
   * Has to be in the script that `lang` names, as the phrase is marked with that language.
   */
  phrase: string;
  lang: string;
  isSpeaking: boolean;
  texts: BoardTexts;
  onSay: () => void;
  onEdit: () => void;
};

export function BoardCard(props: BoardCardProps) {
  const { card, phrase, lang, isSpeaking, texts, onSay, onEdit } = props;
  // The edit button lies beside the speaking one and not inside it, since buttons can't be nested;
  // it is placed over the corner instead. Its label includes the phrase, or the edit buttons of
  // several cards would sound alike. The `contents` class keeps the span with `lang` out of the
  // layout, so picture and phrase remain direct parts of the tile's grid.
  return (
    <li ref={props.ref} className={classes("relative grid rounded-tile", isSpeaking && "ring-4 ring-brand")}>
      <button
        type="button"
        onClick={onSay}
        className={classes(
          TILE,
          card.color,
          card.iconColor,
          "transition-transform duration-150 ease-calm active:scale-[0.98]",
        )}
      >
        <span lang={lang} className="contents">
          <CardFace card={card} phrase={phrase} />
        </span>
        <span className="absolute top-2.5 right-3">
          <AnimatedSpeakerIcon size={24} isSpeaking={isSpeaking} />
        </span>
        {card.isCustom && (
          <span className="-mt-1 -mb-1.5 justify-self-end text-note leading-tight font-bold">
            {texts.custom}
          </span>
        )}
      </button>
      {card.isCustom && (
        <button
          type="button"
          aria-label={`${texts.edit} ${phrase}`}
          title={texts.edit}
          onClick={onEdit}
          className="absolute top-0 left-0 grid size-touch place-items-center rounded-control"
        >
          <span className="grid size-10 place-items-center rounded-full bg-white text-brand shadow-card">
            <Pencil aria-hidden className="size-5.5" />
          </span>
        </button>
      )}
    </li>
  );
}
