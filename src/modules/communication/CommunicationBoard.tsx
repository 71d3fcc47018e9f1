/*
 * Shows a board of phrase cards that are spoken at a tap, and lets the learner add, change and
 * delete cards of their own. `offerCards` derives the tabs and the visible cards at each render
 * from the own cards, the level and the chosen tab. Changes come back from the editor through
 * `keep` or the delete handler, and both go through `store`, which updates the state and then
 * saves the whole list. Lists saved by other tabs replace the state, so the next save builds on
 * them.
 */
import { Plus } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { getLanguagePreference, getTrainingName, tickOffUnscored } from "@/core";
import { Banner, Choice, type Level, useFocusOnward } from "@/core/ui";
import { createGEFSessionId, logGEFEvent, TrainingHeader, TrainingWelcomeModal } from "@/engine";
import type { TrainingPageProps } from "@/modules/shared";
import {
  type AACCard,
  AACCardEditor,
  ALL_CARDS,
  BOARD_TEXTS,
  BoardCard,
  loadCustomAACCards,
  offerCards,
  putCard,
  saveCustomAACCards,
  useCardVoice,
  watchCustomAACCards,
} from "./board";

/**
 * React calls this as a ref, with the element when it is attached and with null when it goes. It
 * stands outside the component to stay the same function: a new one at every render would be
 * called again and scroll each time.
 */
const bringIntoView = (card: HTMLElement | null) => card?.scrollIntoView({ block: "center" });

const LOGGED = { module: "aac_board", mode: "C" };

/** Cards that speak for the learner at a tap. For some it is their only voice, so nothing here waits for a network. */
export default function AACBoard({ onBack }: Pick<TrainingPageProps, "onBack">) {
  // Read once, so the board keeps its language for as long as it is open.
  const [language] = useState(() => getLanguagePreference().trainingLanguage);
  const isCantonese = language === "cantonese";
  const lang = isCantonese ? "zh-HK" : "zh-CN";
  const texts = BOARD_TEXTS[language];

  const [welcomed, setWelcomed] = useState(false);
  const [level, setLevel] = useState<Level>(1);
  // What was chosen, which isn't always what is open: `offerCards` gives all cards if the chosen
  // tab is no longer there, for example after its last card was deleted. What is drawn therefore
  // uses `openTab`.
  const [chosenTab, setTab] = useState(ALL_CARDS);
  const [customCards, setCustomCards] = useState(() => loadCustomAACCards());
  /** "new", or the card that is being edited. */
  const [editing, setEditing] = useState<AACCard | "new" | null>(null);
  /** The card that was made or changed last: among dozens it would seem lost. */
  const [keptId, setKeptId] = useState<string>();
  const [notice, setNotice] = useState<{ meaning: "correct" | "almost"; text: string } | null>(null);
  const { speakingId, unheard, closeNotice, say } = useCardVoice(lang);
  const { tabs, openTab, openCategory, cards } = offerCards(customCards, {
    level,
    tab: chosenTab,
    isCantonese,
  });
  // The button that opened the editor of a deleted card is gone with it.
  const board = useFocusOnward(customCards.length, "top");

  // The returned function is the effect's cleanup, so it has to end the watching.
  useEffect(() => watchCustomAACCards(setCustomCards), []);
  useEffect(() => {
    // The id is made inside the effect so that start and end of one visit share it.
    const sessionId = createGEFSessionId();
    logGEFEvent(sessionId, "session_start", LOGGED);
    return () => void logGEFEvent(sessionId, "session_end", LOGGED);
  }, []);

  // A ref and not state, as nothing on the screen depends on it.
  const isUsed = useRef(false);
  // Speaks first at every tap. Only the first tap of a visit ticks the training off, and nobody
  // waits for that.
  const sayCard = (card: AACCard) => {
    say(card.id, phraseOf(card));
    if (isUsed.current) return;
    isUsed.current = true;
    void tickOffUnscored(getTrainingName("AAC_BOARD", language));
  };

  const phraseOf = (card: AACCard) => (isCantonese ? card.zhHant : card.zh);
  // The state changes even when saving fails, so the card can be used until the board is closed,
  // and the notice tells that it wasn't stored. A save that succeeds clears an older notice.
  const store = (changed: AACCard[]) => {
    setCustomCards(changed);
    setEditing(null);
    setNotice(saveCustomAACCards(changed) ? null : { meaning: "almost", text: texts.notStored });
  };
  // `putCard` replaces a card with the same id in its place, and otherwise adds it. The rest makes
  // sure that the card can be found: `keptId` marks it for scrolling, and the list ignores that
  // mark while the editor is open. Closing the editor attaches the ref, and that is what scrolls.
  const keep = (card: AACCard) => {
    store(putCard(customCards, card));
    setKeptId(card.id);
    // Under a tab of another category the card would be missing, so all cards are shown instead.
    if (openCategory !== card.category) setTab(ALL_CARDS);
    // A card of level 3 doesn't appear on a board at level 1, so a notice names its level. This
    // must come after `store`, which sets or clears the notice: the updater sees that result and
    // leaves a warning about failed saving in place.
    if (card.level > level)
      setNotice((fault) => fault ?? { meaning: "correct", text: texts.higherLevel(card.level) });
  };

  return (
    <div className="relative">
      <TrainingHeader
        startsClosed
        title={texts.title}
        onBack={onBack}
        difficulty={level}
        onDifficultyChange={(chosen) => {
          setLevel(chosen);
          // The tabs depend on the level, so the choice starts again with all cards.
          setTab(ALL_CARDS);
        }}
        language={language}
        instruction={texts.instruction}
      />
      <span
        title="GEF tracking active"
        className="absolute top-1.5 right-[calc(var(--corner,0px)+0.375rem)] size-2 rounded-full bg-teal/60"
      />
      <div className="grid gap-3 px-4 pt-2.5 pb-6 md:gap-4 md:px-8 md:pt-5 md:pb-8">
        <div className="grid gap-1.5 md:flex md:flex-wrap md:items-center md:justify-between">
          <p role="status" className="text-muted md:order-last md:ml-auto">
            {texts.count(level, cards.length)}
          </p>
          <Choice
            label={texts.tabs}
            options={tabs.map((tab) => ({ value: tab, label: tab }))}
            value={openTab}
            onChange={setTab}
          />
        </div>
        <div ref={board} tabIndex={-1} className="outline-none">
          <ul className="paired grid gap-3 md:grid-cols-[repeat(auto-fill,minmax(10.5rem,1fr))] md:gap-4">
            {cards.map((card) => (
              <BoardCard
                key={card.id}
                ref={card.id === keptId && !editing ? bringIntoView : undefined}
                card={card}
                phrase={phraseOf(card)}
                lang={lang}
                isSpeaking={card.id === speakingId}
                texts={texts}
                onSay={() => sayCard(card)}
                onEdit={() => setEditing(card)}
              />
            ))}
            <li className="grid">
              <button
                type="button"
                onClick={() => setEditing("new")}
                className="grid min-h-34 content-center justify-items-center gap-2 rounded-tile border-3 border-edge border-dashed px-3 py-4 font-bold text-brand active:bg-brand-soft md:min-h-42"
              >
                <Plus aria-hidden className="size-9" />
                {texts.add}
              </button>
            </li>
          </ul>
        </div>
      </div>
      {unheard ? (
        <Banner atFoot meaning="almost" onClose={closeNotice}>
          {texts.silent(unheard)}
        </Banner>
      ) : (
        notice && (
          <Banner atFoot meaning={notice.meaning} onClose={() => setNotice(null)}>
            {notice.text}
          </Banner>
        )
      )}
      {editing && (
        <AACCardEditor
          isCantonese={isCantonese}
          editingCard={editing === "new" ? undefined : editing}
          newCategory={openCategory}
          onSave={keep}
          onDelete={
            editing === "new" ? undefined : () => store(customCards.filter(({ id }) => id !== editing.id))
          }
          onClose={() => setEditing(null)}
        />
      )}
      {!welcomed && (
        <TrainingWelcomeModal
          title={texts.title}
          instruction={texts.welcome}
          isCantonese={isCantonese}
          language={language}
          onStart={() => setWelcomed(true)}
        />
      )}
    </div>
  );
}
