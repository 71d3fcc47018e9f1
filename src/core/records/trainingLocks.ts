import { type DeviceStore, getDeviceStore } from "../config";

/** Tells which trainings are going on in some tab. A page that was killed can't leave anything behind here. */
export interface TrainingLocks {
  /** Until the returned function is called, or the page is gone. */
  hold(id: string): () => void;
  /** Does nothing while some tab holds it. */
  runIfFree(id: string, work: () => Promise<void>): Promise<void>;
}

const NAME = "aphasia-training-";

const createWebLocks = (locks: LockManager): TrainingLocks => ({
  hold(id) {
    let release = () => {};
    const released = new Promise<void>((resolve) => {
      release = resolve;
    });
    locks.request(NAME + id, () => released).catch(() => {});
    return release;
  },
  runIfFree: (id, work) =>
    locks.request(NAME + id, { ifAvailable: true }, async (lock) => {
      if (lock) await work();
    }),
});

const QUESTION = "aphasia_training_question";
const ANSWER = "aphasia_training_answer";
/** Tabs in the background answer, too, if not as fast. */
const ANSWER_MS = 1500;

/** Asks the other tabs by what they hear of each other everywhere: changes in the device's store. */
export function createRollCall(
  store: DeviceStore = getDeviceStore(),
  page: Pick<Window, "addEventListener" | "removeEventListener"> = window,
): TrainingLocks {
  const held = new Set<string>();

  function call(key: string, id: string): void {
    try {
      store.setItem(key, id);
      // The same word twice would be no change.
      store.removeItem(key);
    } catch {
      // A full device: nobody hears it.
    }
  }

  page.addEventListener("storage", (event) => {
    const { key, newValue } = event as StorageEvent;
    if (key === QUESTION && newValue && held.has(newValue)) call(ANSWER, newValue);
  });

  const isHeldElsewhere = (id: string) =>
    new Promise<boolean>((resolve) => {
      const end = (isHeld: boolean) => {
        page.removeEventListener("storage", listen);
        clearTimeout(timer);
        resolve(isHeld);
      };
      const listen = (event: Event) => {
        const { key, newValue } = event as StorageEvent;
        if (key === ANSWER && newValue === id) end(true);
      };
      const timer = setTimeout(end, ANSWER_MS, false);
      page.addEventListener("storage", listen);
      call(QUESTION, id);
    });

  return {
    hold(id) {
      held.add(id);
      return () => void held.delete(id);
    },
    async runIfFree(id, work) {
      if (!held.has(id) && !(await isHeldElsewhere(id))) await work();
    },
  };
}

/** Safari before 15.4 has no locks, and neither have pages that came without encryption. */
export const createTrainingLocks = (): TrainingLocks =>
  navigator.locks ? createWebLocks(navigator.locks) : createRollCall();
