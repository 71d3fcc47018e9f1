import { ChevronLeft, type LucideIcon, Wrench } from "lucide-react";
import { type ComponentType, lazy, type ReactNode, Suspense, useEffect, useMemo, useState } from "react";
import { type UiLanguage, useLanguage, type ViewState } from "@/core";
import { Button, IconButton, type Paper, PaperCard, StateCard } from "@/core/ui";

type Page = { default: ComponentType<{ onBack: () => void }> };

export interface TrainingMenuCard {
  view: ViewState;
  title: string;
  description: string;
  icon: LucideIcon;
  paper: Paper;
  /** Where it isn't the menu's. */
  lang?: UiLanguage;
  /** From `import.meta.glob`; missing while the page hasn't been written. */
  load?: () => Promise<unknown>;
  /** Properties of the page beside `onBack`. */
  props?: Record<string, unknown>;
}

type TrainingMenuProps = {
  title: string;
  icon: LucideIcon;
  startLabel: string;
  /** For a menu whose texts keep one script in both languages. */
  lang?: UiLanguage;
  cards: readonly TrainingMenuCard[];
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
  initialView,
  onBack,
}: TrainingMenuProps) {
  const [selected, setSelected] = useState(initialView);
  useEffect(() => {
    if (initialView) setSelected(initialView);
  }, [initialView]);

  const card = cards.find(({ view }) => view === selected);
  if (card) return <OpenTraining key={card.view} card={card} onBack={onBack} />;
  return (
    <div lang={lang} className="mx-auto grid max-w-5xl gap-4 px-3.5 pt-2 pb-8 md:gap-6 md:px-7 md:pt-5">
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

type MenuCardProps = { card: TrainingMenuCard; badge: string; startLabel: string; onClick: () => void };

function MenuCard({ card, badge, startLabel, onClick }: MenuCardProps) {
  const { icon: Icon, title, description, paper } = card;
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

function OpenTraining({ card, onBack }: { card: TrainingMenuCard; onBack: () => void }) {
  const { load, props } = card;
  // Made anew with each visit: a lazy component never forgets that it once failed to load.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same card always has the same page
  const Training = useMemo(() => load && lazy(load as () => Promise<Page>), []);
  if (!Training) return <TrainingInPreparation title={card.title} onBack={onBack} />;
  return (
    <Suspense fallback={<Centred>{<PageLoading />}</Centred>}>
      <Training {...props} onBack={onBack} />
    </Suspense>
  );
}

const Centred = ({ children }: { children: ReactNode }) => (
  <div className="mx-auto grid min-h-full max-w-xl content-center p-4">{children}</div>
);

function PageLoading() {
  const { strings } = useLanguage();
  return <StateCard state="loading" title={strings.preparingNow} />;
}

function TrainingInPreparation({ title, onBack }: { title: string; onBack: () => void }) {
  const { isCantonese } = useLanguage();
  return (
    <Centred>
      <StateCard
        state="empty"
        icon={Wrench}
        title={isCantonese ? `「${title}」仲準備緊` : `“${title}”还在准备中`}
        action={
          <Button wide onClick={onBack} className="mt-3">
            返回
          </Button>
        }
      >
        {isCantonese ? "好快就用得，可以做住其他訓練先。" : "很快就能用了，可以先做别的训练。"}
      </StateCard>
    </Centred>
  );
}
