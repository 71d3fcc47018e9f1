/*
 * Shows the home page's trainings as a grid of cards and sends a click on one to the right
 * handler. The fixed list supplies the view and the text keys, findArea supplies the icon and
 * colour, and the guest check decides whether the card is locked. A locked card stays clickable,
 * but reports its view to onLocked instead of onOpen.
 */
import { isGuestAllowedView, type UiStringKey, useLanguage, type ViewState } from "@/core";
import { AREAS, Badge, classes, ModuleCard } from "@/core/ui";
import { useEmptyViews } from "@/engine/screens/WithoutTexts";
import { findArea } from "./findArea";
import { homeText } from "./homeTexts";

/**
 * The order here is the order on the page. Views serve as React keys, so a view may stand here
 * once. Title and group are keys into strings, not words, so they follow the language.
 */
export const HOME_MODULE_CARDS: readonly (readonly [ViewState, title: UiStringKey, group: UiStringKey])[] = [
  ["LISTENING_WORD", "listeningComprehension", "categoryListening"],
  ["EXPRESSION_NAMING", "expression", "categoryExpression"],
  ["READING_WORD", "reading", "categoryReading"],
  ["WRITING_COPY", "writing", "categoryWriting"],
  ["SPEECH_ORAL_MOTOR", "articulation", "categoryArticulation"],
  ["AAC_SCENARIO", "scenarioChat", "categoryCommunication"],
  ["MUSIC_MIT", "musicTherapy", "categoryMusic"],
  ["STORY", "fableStory", "categorySpecial"],
];

type ModuleCardsProps = {
  isGuest: boolean;
  onOpen: (view: ViewState) => void;
  /** A guest has chosen a card that needs an account. */
  onLocked: (view: ViewState) => void;
};

export function ModuleCards({ isGuest, onOpen, onLocked }: ModuleCardsProps) {
  const language = useLanguage();
  const { strings } = language;
  // The hook runs once per render and hands back a lookup, which may then be called inside the map
  // where a hook may not.
  const getEmptyView = useEmptyViews(language.isCantonese);
  return (
    <section aria-labelledby="modules-heading">
      <h2 id="modules-heading" className="mb-3 text-lead md:mb-4">
        {strings.coreTraining}
      </h2>
      <ul className="paired grid grid-cols-2 gap-3 md:gap-4 lg:grid-cols-[repeat(auto-fit,minmax(max(9rem,22%),1fr))]">
        {HOME_MODULE_CARDS.map(([view, title, group]) => {
          const { icon, paper } = AREAS[findArea(view)];
          // Without a guest nothing is locked. A locked card's badge tells a view that is empty
          // for now from one that an account opens.
          const isLocked = isGuest && !isGuestAllowedView(view);
          return (
            <li
              key={view}
              className={classes("grid grid-cols-[minmax(0,1fr)]", isLocked && "opacity-80 saturate-50")}
            >
              <ModuleCard
                paper={paper}
                icon={icon}
                title={strings[title]}
                note={strings[group]}
                badge={
                  isLocked && (
                    <Badge plain className="bg-white">
                      {homeText(getEmptyView(view) ? "emptyCard" : "lockedCard", language)}
                    </Badge>
                  )
                }
                onClick={() => (isLocked ? onLocked : onOpen)(view)}
              />
            </li>
          );
        })}
      </ul>
    </section>
  );
}
