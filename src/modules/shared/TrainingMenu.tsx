/*
 * Shows either a list of training cards or, in its place, the one training whose view is selected.
 * The selection starts from the view handed in, changes with a press on a card, and is looked up
 * among the cards at each render. The chosen training's page is loaded behind a suspense boundary
 * with a loading card as its fallback. Going back is left to the caller: menu and training share
 * one callback, and neither clears the selection.
 */
import { ChevronLeft, type LucideIcon } from "lucide-react";
import { Suspense, useEffect, useState } from "react";
import {
  getTrainingLabel,
  type PlannedTrainingId,
  type UiLanguage,
  useLanguage,
  type ViewState,
} from "@/core";
import { IconButton, type Paper, PaperCard, StateCard } from "@/core/ui";
import type { TrainingPage } from "./trainingPage";

export interface TrainingMenuCard {
  view: PlannedTrainingId;
  description: string;
  icon: LucideIcon;
  paper: Paper;
  /** Where it isn't the menu's. */
  lang?: UiLanguage;
}

type TrainingMenuProps = {
  title: string;
  icon: LucideIcon;
  startLabel: string;
  /** For a menu whose texts keep one script in both languages. */
  lang?: UiLanguage;
  cards: readonly TrainingMenuCard[];
  /** Where the trainings are. */
  pages: Readonly<Record<PlannedTrainingId, TrainingPage>>;
  /** Opens this view's training at once, if a card has it. */
  initialView?: ViewState;
  onBack: () => void;
};

/** The trainings of one area. A chosen one takes the menu's place, and its way back is the menu's own. */
export function TrainingMenu({
  title,
  icon: Icon,
  startLabel,
  lang,
  cards,
  pages,
  initialView,
  onBack,
}: TrainingMenuProps) {
  const { uiLanguage } = useLanguage();
  const [selected, setSelected] = useState(initialView);
  // The state above reads its initial value only on mounting, so a view that arrives later has to
  // be copied in. An undefined view leaves the learner's choice alone, and an unchanged one
  // doesn't undo it.
  useEffect(() => {
    if (initialView) setSelected(initialView);
  }, [initialView]);

  // Stays undefined for a view that no card has, and then the list is shown.
  const card = cards.find(({ view }) => view === selected);
  // The card's own language wins over the menu's, and that over the interface's: a card with
  // "zh-HK" gets its Cantonese title even in a menu set to another language.
  const getTitle = (entry: TrainingMenuCard) =>
    getTrainingLabel(entry.view, (entry.lang ?? lang ?? uiLanguage) === "zh-HK" ? "cantonese" : "mandarin");
  // The key gives each view a fresh mount, so no state passes from one training to the next. This
  // return has to stay below the hooks, which must run on every render.
  if (card) return <OpenTraining key={card.view} training={pages[card.view]} onBack={onBack} />;
  return (
    <div lang={lang} className="mx-auto grid max-w-5xl gap-4 px-4 pt-2 pb-8 md:gap-6 md:px-7 md:pt-5">
      <div className="flex items-center gap-2">
        <IconButton icon={ChevronLeft} label="返回" onClick={onBack} className="-ml-3" />
        <Icon aria-hidden className="size-8 text-accent" />
        <h1 className="text-prompt md:text-title">{title}</h1>
      </div>
      <ul className="grid gap-3 md:grid-cols-2 md:gap-4">
        {cards.map((entry, index) => (
          <li key={entry.view} lang={entry.lang} className="grid">
            <MenuCard
              card={entry}
              title={getTitle(entry)}
              badge={`0${index + 1}`}
              startLabel={startLabel}
              onClick={() => setSelected(entry.view)}
            />
          </li>
        ))}
      </ul>
    </div>
  );
}

type MenuCardProps = {
  card: TrainingMenuCard;
  title: string;
  badge: string;
  startLabel: string;
  onClick: () => void;
};

function MenuCard({ card, title, badge, startLabel, onClick }: MenuCardProps) {
  const { icon: Icon, description, paper } = card;
  return (
    <PaperCard paper={paper} onClick={onClick} className="flex flex-col gap-1 p-4 md:p-6">
      <span className="flex w-full items-center gap-3">
        <Icon aria-hidden className="size-9 shrink-0" />
        <span className="min-w-0 flex-1 text-lead font-bold">{title}</span>
        <span className="text-note font-bold">{badge}</span>
      </span>
      <span className="leading-snug">{description}</span>
      <span className="mt-auto self-end pt-1 font-bold">{startLabel}</span>
    </PaperCard>
  );
}

type OpenTrainingProps = { training: TrainingPage; onBack: () => void };

/**
 * `onBack` comes after the spread, so a training's own props can't replace it.
 */
function OpenTraining({ training, onBack }: OpenTrainingProps) {
  const Training = training.page.getComponent();
  return (
    <Suspense fallback={<PageLoading />}>
      <Training {...training.props} onBack={onBack} />
    </Suspense>
  );
}

function PageLoading() {
  const { strings } = useLanguage();
  return (
    <div className="mx-auto grid min-h-full max-w-xl content-center p-4">
      <StateCard state="loading" title={strings.preparingNow} />
    </div>
  );
}
