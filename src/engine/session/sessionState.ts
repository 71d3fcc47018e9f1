import type {
  AdaptiveState,
  GEFDirective,
  GEFFeedbackConfig,
  GEFHeldAnswer,
  GEFInput,
  GEFItem,
  GEFItemContext,
  GEFItemResult,
  GEFPhase,
} from "../types";

export interface GEFSessionState {
  phase: GEFPhase;
  itemContext: GEFItemContext | null;
  completedItems: GEFItemResult[];
  /** An answer was a cry for help: the summary says where help is, and doesn't cheer. */
  needsCare: boolean;
  /** What was answered to the items that nobody could judge; "" where nobody could even understand it. */
  unjudged: readonly string[];
  feedbackConfig: GEFFeedbackConfig | null;
  lastDirective: GEFDirective | null;
  adaptiveState: AdaptiveState;
  isPaused: boolean;
  /** The pause began over an answer that the learner holds: its view goes on afterwards as it was. */
  isAnswerKept: boolean;
  showWelcome: boolean;
  /** The page's items with the anchors inserted at the start. */
  items: readonly GEFItem[];
  /** The last judged answer left its item open. */
  isRetryPending: boolean;
  /** How often an answer to this item could not be judged, or not even be recorded. */
  judgeFailures: number;
  /** The learner had to leave an item that nobody could judge, and nothing they said has been judged since. */
  isJudgeAway: boolean;
  /** Changes whenever the learner needs a fresh answer view: each item, retry and resume without a held answer. */
  answerViewId: number;
  /** On the learner's device in a cloud room: the item has been answered, and the guide says what follows. */
  isLeftToGuide: boolean;
  /** Said as the item came back for another try. */
  spokenHint?: string;
}

/** Whether the learner may leave an item that nobody can judge. Who had to leave one needn't try so often. */
export const canLeaveUnjudged = ({ judgeFailures, isJudgeAway }: GEFSessionState): boolean =>
  judgeFailures >= (isJudgeAway ? 1 : 2);

export interface GEFSessionOperations {
  startSession: () => void;
  dismissWelcome: () => void;
  /** Rejects when nobody could judge the answer: the item then waits for it again. */
  submitInput: (input: GEFInput) => Promise<void>;
  /** In a cloud room the guide says what follows from a tap. False when this answer view has already had one. */
  leaveAnswerToGuide: () => boolean;
  /** `skip`: the learner moves on instead of trying again. */
  onFeedbackDone: (skip?: boolean) => void;
  /** Leaves an item that could not be judged, without a score unless a first step of the answer was right. */
  leaveUnjudgedItem: () => void;
  /** The same where nothing understands speech, so that nobody has to try first. */
  leaveUnrecognisedItem: () => void;
  /** Leaves a held item whose prompt nobody could hear, without a result. */
  leaveUnheardItem: () => void;
  goToItem: (index: number) => void;
  goToNextItem: () => void;
  pause: () => void;
  resume: () => void;
  abort: () => void;
  registerInteraction: () => void;
  registerLostAnswer: () => void;
  registerFirstStep: (built: GEFInput, sentence: string) => void;
  muteTTS: () => void;
  unmuteTTS: () => void;
  holdAnswer: (what: GEFHeldAnswer) => () => void;
}

export interface GEFSession extends GEFSessionOperations {
  getState: () => GEFSessionState;
  subscribe: (listener: () => void) => () => void;
  /** The runner is on the screen; the returned function tells that it was removed. */
  attach: () => () => void;
  /** The whole page is being left: nothing may wait any more. */
  leavePage: () => void;
}

export type GEFSessionController = GEFSessionState & GEFSessionOperations;
