/*
 * Runs the training in which an everyday instruction is heard and then answered. Built-in and
 * approved instructions form one pool, from which the session's items are built together with a
 * source map. That map goes on to the adapter and to the answer view, so judging and display work
 * from the same source items.
 */
import { useApprovedContent } from "@/content";
import {
  GuidedTraining,
  getItemTimeoutMs,
  type TrainingPageProps,
  useSession,
  useTrainingRun,
} from "@/modules/shared";
import { readApprovedInstructions } from "./functional/approvedInstructions";
import { FUNCTIONAL_LISTENING_BANK } from "./functional/bank";
import { attachFunctionalOptionIcons } from "./functional/displayOptions";
import { FunctionalListeningAnswerView } from "./functional/FunctionalListeningAnswerView";
import {
  buildFunctionalListeningItems,
  createFunctionalAdapter,
  FUNCTIONAL_LISTENING_ITEM_COUNT,
  isPointItem,
} from "./functional/items";
import { getPictures } from "./functional/objects";
import { FUNCTIONAL_TEXTS } from "./functional/texts";

/**
 * Done once when the module loads, not at every render. The approved instructions join later and
 * do not pass through this call.
 */
const builtIn = attachFunctionalOptionIcons(FUNCTIONAL_LISTENING_BANK);

/** Hear what somebody asks for at home; tap its picture, or do it and say so. */
export default function FunctionalListeningComprehension(page: TrainingPageProps) {
  const { cloudSession } = page;
  const run = useTrainingRun("LISTENING_FUNCTIONAL", cloudSession);
  const { level, language } = run;
  const texts = FUNCTIONAL_TEXTS[language];
  const approved = useApprovedContent("functionalListening").items;
  const { session, sourceMap } = useSession(run, () => {
    const { gefItems, sourceMap } = buildFunctionalListeningItems(
      [...builtIn, ...readApprovedInstructions(approved)],
      language,
      level,
      FUNCTIONAL_LISTENING_ITEM_COUNT,
      cloudSession?.itemIds,
      cloudSession?.randomSeed,
    );
    // Only the items that isPointItem accepts give options here. Each option adds its first
    // picture at most: one without pictures yields an empty list, which flatMap drops.
    const options = [...sourceMap.values()].filter(isPointItem).flatMap((item) => item.options);
    const session = {
      module: "listening_functional" as const,
      items: gefItems,
      pictures: options.flatMap((option) => getPictures(option)[0] ?? []),
      itemTimeoutMs: getItemTimeoutMs(level),
      welcomeConfig: { title: texts.title, instruction: texts.welcome },
      adapter: createFunctionalAdapter(sourceMap),
    };
    return { session, sourceMap };
  });

  // The item's id is the key of the answer view, so every new item mounts a fresh view and keeps
  // no state from the one before.
  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={texts.title}
      instruction={texts.instruction}
      renderAnswer={(props) => (
        <FunctionalListeningAnswerView key={props.item.id} {...props} sourceMap={sourceMap} />
      )}
    />
  );
}
