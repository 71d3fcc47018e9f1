import { errorMessage } from "./config";
import { followServer } from "./failureReason";
import { createListeners } from "./listeners";

/** What every page that does something tells its user. */
export interface PageMessages {
  isBusy: boolean;
  error: string;
  success: string;
  /** What went well, but not as it should. */
  warning: string;
  /** The field that the error is about. */
  faultyField: string | null;
}

export const NO_MESSAGES: PageMessages = {
  isBusy: false,
  error: "",
  success: "",
  warning: "",
  faultyField: null,
};

/** What a page shows, and the few ways in which every operation changes it. `logTag` marks its faults in the console. */
export function createPageStore<State extends PageMessages>(initial: State, logTag: string) {
  let state = initial;
  const { subscribe, tellListeners } = createListeners();

  function set(changes: Partial<State>): void {
    state = { ...state, ...changes };
    tellListeners();
  }

  const say = (messages: Partial<PageMessages>) => set(messages as Partial<State>);

  /** Since the present action began. */
  let explain = followServer();

  /** The news of an earlier action go: on some pages they would lie over this. */
  const refuse = (error: string, faultyField: string | null = null) =>
    say({ ...NO_MESSAGES, isBusy: state.isBusy, error: explain(error), faultyField });

  return {
    getState: () => state,
    subscribe,
    set,
    explain: (reason: string) => explain(reason),
    refuse,
    /** Takes the last messages away. The page is drawn before the next one: a field still at fault is then new. */
    async startOver(): Promise<void> {
      explain = followServer();
      say({ ...NO_MESSAGES, isBusy: state.isBusy });
      await Promise.resolve();
    },
    /** Keeps the page's buttons busy; a failure becomes the given text. */
    async work(task: () => Promise<void>, describeFailure: (reason: string) => string): Promise<void> {
      explain = followServer();
      say({ isBusy: true });
      try {
        await task();
      } catch (error) {
        console.error(logTag, error);
        refuse(describeFailure(errorMessage(error)));
      }
      say({ isBusy: false });
    },
  };
}
