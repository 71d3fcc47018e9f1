/*
 * Lets a learner or helper fill in a card and see it as it will look on the board. Every field
 * writes into one draft, from which the preview and the save button are derived. Nothing leaves
 * the dialog until it is saved: then `buildCustomCard` makes a whole card of the draft and
 * `onSave` receives it. Deleting takes two steps in the footer, and storing the result is left to
 * the caller.
 */
import { Trash2 } from "lucide-react";
import { type ReactNode, useState } from "react";
import { Button, Choice, classes, Dialog, Field, useFocusOnward } from "@/core/ui";
import { CardFace, TILE } from "./BoardCard";
import { type AACCard, type AACCardDraft, buildCustomCard, readPhrases } from "./customCards";
import { BOARD_TEXTS } from "./texts";
import {
  AAC_CATEGORIES,
  AAC_ICON_NAMES,
  getCategoryNameHant,
  getCategoryStyle,
  renderAACIcon,
} from "./vocabulary";

/**
 * Holds for both scripts, each in its own field.
 */
const MAX_LENGTH = 20;
const LEVELS = [1, 2, 3, 4, 5];
/**
 * The start of a new card. The category is written in simplified characters, as it is stored; only
 * its label changes with the language.
 */
const EMPTY: AACCardDraft = { zh: "", zhHant: "", category: "需求", iconName: "heart", level: 1 };

type AACCardEditorProps = {
  isCantonese: boolean;
  /** Missing for a new card. */
  editingCard?: AACCard;
  /** In which a new card begins: in the open one it doesn't seem lost. */
  newCategory?: string;
  /**
   * Gets a complete card. When one is edited it has the old id, by which the caller finds the card
   * to replace.
   */
  onSave: (card: AACCard) => void;
  /** Only for a card that is being edited. */
  onDelete?: () => void;
  /**
   * Called for closing without a change. After saving or deleting, the caller has to remove the
   * editor itself.
   */
  onClose: () => void;
};

/** Makes a card of the learner's own, or changes one. */
export function AACCardEditor(props: AACCardEditorProps) {
  // The default applies only when `newCategory` is undefined, as it may be when no single category
  // is open.
  const { isCantonese, editingCard, newCategory = EMPTY.category, onSave, onDelete, onClose } = props;
  const board = BOARD_TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const texts = board.editor;
  // Read at mount only: another `editingCard` later wouldn't change the draft, so the editor has
  // to be mounted anew for each card. An edited card goes in whole, with its further fields, and
  // its category wins over `newCategory`.
  const [draft, setDraft] = useState<AACCardDraft>(editingCard ?? { ...EMPTY, category: newCategory });
  const [isDeleting, setDeleting] = useState(false);
  // The buttons of the footer are swapped when deleting begins or is called off, so the one that
  // was pressed disappears. The focus then has to go on to another, and `data-next` marks a button
  // in each set.
  const footer = useFocusOnward(isDeleting);
  // Builds on the draft of this render. Two calls within one event would lose the first, so fields
  // that change together belong in one `part`.
  const change = (part: Partial<AACCardDraft>) => setDraft({ ...draft, ...part });

  // The preview takes its colours from the chosen category, so they change along with it.
  const style = getCategoryStyle(draft.category);
  const phrases = readPhrases(draft);
  // Taken from `readPhrases` and not from the raw field, so the preview and the save button go by
  // the phrase in the board's own script. While it is empty, saving is disabled and the preview
  // shows three dots.
  const phrase = isCantonese ? phrases.zhHant : phrases.zh;

  // The first press on delete only sets `isDeleting`; `onDelete` is called by the second button.
  // Without `onDelete` there is no way to that step. Saving passes the id of the edited card, or
  // undefined for a new one.
  return (
    <Dialog
      wide
      title={editingCard ? board.edit : board.add}
      onClose={onClose}
      className="max-w-xl"
      footer={
        <div ref={footer} className="paired grid gap-3 *:min-h-action">
          {isDeleting ? (
            <>
              <Button data-next look="quiet" size="compact" onClick={() => setDeleting(false)}>
                {texts.cancel}
              </Button>
              <Button look="danger" size="compact" icon={Trash2} onClick={onDelete}>
                {texts.confirm}
              </Button>
            </>
          ) : (
            <>
              {onDelete && (
                <Button data-next look="quiet" size="compact" icon={Trash2} onClick={() => setDeleting(true)}>
                  {texts.delete}
                </Button>
              )}
              <Button
                size={editingCard ? "compact" : "learner"}
                disabled={!phrase}
                onClick={() => onSave(buildCustomCard(draft, editingCard?.id))}
                className="last:odd:col-span-full"
              >
                {editingCard ? texts.save : texts.add}
              </Button>
            </>
          )}
        </div>
      }
    >
      <div className="grid gap-5">
        <Field
          required
          label={texts.text}
          note={texts.textNote}
          placeholder={texts.textPlaceholder}
          maxLength={MAX_LENGTH}
          value={draft.zh}
          onChange={({ target }) => change({ zh: target.value })}
        />
        <Field
          label={texts.traditional}
          placeholder={texts.traditionalPlaceholder}
          maxLength={MAX_LENGTH}
          value={draft.zhHant}
          onChange={({ target }) => change({ zhHant: target.value })}
        />
        <Labelled label={texts.category}>
          <Choice
            label={texts.category}
            options={AAC_CATEGORIES.map((value) => ({
              value: value as string,
              label: isCantonese ? getCategoryNameHant(value) : value,
            }))}
            value={draft.category}
            onChange={(category) => change({ category })}
          />
        </Labelled>
        <Labelled label={texts.icon}>
          <Choice
            label={texts.icon}
            options={AAC_ICON_NAMES.map((value) => ({
              value: value as string,
              label: (
                <>
                  {renderAACIcon(value, value === draft.iconName ? style.iconColor : "text-grey")}
                  <span className="sr-only">{texts.icons[value]}</span>
                </>
              ),
            }))}
            value={draft.iconName}
            onChange={(iconName) => change({ iconName })}
            className="[&_svg]:size-9"
          />
        </Labelled>
        <Labelled label={texts.level}>
          <Choice
            label={texts.level}
            options={LEVELS.map((value) => ({ value, label: value }))}
            value={draft.level}
            onChange={(level) => change({ level })}
          />
        </Labelled>
        <Labelled label={texts.preview}>
          <div className={classes(TILE, style.color, style.iconColor, "max-w-48")}>
            <CardFace card={{ ...style, iconName: draft.iconName }} phrase={phrase || "..."} />
          </div>
        </Labelled>
      </div>
    </Dialog>
  );
}

/** The choice inside tells screen readers its name by itself. */
function Labelled({ label, children }: { label: string; children: ReactNode }) {
  // The visible label is hidden from screen readers, or they would read the same name twice.
  return (
    <div className="grid gap-1.5">
      <span aria-hidden className="font-bold">
        {label}
      </span>
      {children}
    </div>
  );
}
