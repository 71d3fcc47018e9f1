import { getCurrentUser } from "../accounts";
import { createId } from "../config";
import { type KeptTrainings, keptTrainings, type TrainingWork } from "./keptTrainings";
import { isSaved, saveRecord } from "./trainingHistory";
import { createTrainingLocks, type TrainingLocks } from "./trainingLocks";
import type { TrainingOwner, TrainingRecordInput } from "./types";

/** For so long a talk waits for a service that can judge it. */
const KEPT_MS = 14 * 24 * 60 * 60 * 1000;

/**
 * A training on its way into the history. Phones end pages in the background without a word, so what is finished is kept
 * on the device all along, and filed at the next start.
 */
export interface RunningTraining {
  /** All that is finished so far. `owner`: null for a guest, whose trainings are stored nowhere. */
  keep(work: TrainingWork, owner: TrainingOwner | null): void;
  /** Files it. What is kept afterwards belongs to the next record. */
  save(record: TrainingRecordInput, owner: TrainingOwner | null): void;
  /** The learner has given it up. */
  drop(): void;
}

/** "later": no service could tell how it went; null: it gets no record. */
export type JudgeTalk = (talk: unknown) => Promise<TrainingRecordInput | "later" | null>;

interface Deps {
  kept: KeptTrainings;
  getLocks: () => TrainingLocks;
  save: typeof saveRecord;
  isSaved: typeof isSaved;
  getUser: () => TrainingOwner | null;
  now: () => number;
}

export function createRunningTrainings(given: Partial<Deps> = {}) {
  let ownLocks: TrainingLocks | undefined;
  const { kept, getLocks, save, getUser, now, ...deps }: Deps = {
    kept: keptTrainings,
    getLocks: () => {
      ownLocks ??= createTrainingLocks();
      return ownLocks;
    },
    save: saveRecord,
    isSaved,
    getUser: getCurrentUser,
    now: Date.now,
    ...given,
  };
  /** What nobody could judge waits for the next start. */
  const tried = new Set<string>();
  // Some browsers keep nothing in private windows: all is then as lost as the rest of the page.
  const ignore = () => {};

  function beginTraining(): RunningTraining {
    let id = createId();
    let endedAtMs = 0;
    let release: (() => void) | undefined;

    /** So far: each is later than the one before, though the device's clock may have been set back meanwhile. */
    function getEnd(): string {
      endedAtMs = Math.max(now(), endedAtMs + 1);
      return new Date(endedAtMs).toISOString();
    }

    function startNext() {
      const former = { id, end: release };
      id = createId();
      endedAtMs = 0;
      release = undefined;
      return async () => {
        if (!former.end) return;
        await kept.remove(former.id).catch(ignore);
        former.end();
      };
    }

    function keep(work: TrainingWork, owner: TrainingOwner | null, endedAt = getEnd()): void {
      if (!owner) return;
      release ??= getLocks().hold(id);
      const { id: userId, username } = owner;
      kept.put({ id, owner: { id: userId, username }, endedAt, work }).catch(ignore);
    }

    return {
      keep,
      save(record, owner) {
        const ended = { ...record, id, endedAt: getEnd() };
        keep({ record }, owner, ended.endedAt);
        const forget = startNext();
        save(ended, owner)
          .then((isSafe) => (isSafe ? forget() : undefined))
          .catch((error) => console.error(`[Training] Saving ${record.module} failed:`, error));
      },
      drop: () => void startNext()(),
    };
  }

  /** Brings into the history what the current user had finished on pages that were killed. */
  async function fileInterruptedTrainings(judge: JudgeTalk): Promise<void> {
    const user = getUser();
    if (!user) return;
    for (const { id } of await kept.read(user.id).catch(() => [])) {
      if (tried.has(id)) continue;
      await getLocks().runIfFree(id, async () => {
        tried.add(id);
        // Another tab may have ended it meanwhile.
        const training = await kept.find(id);
        if (!training) return;
        const { owner, endedAt, work } = training;
        const record = "record" in work ? work.record : await judge(work.talk);
        if (record === "later" && now() - Date.parse(endedAt) < KEPT_MS) return;
        const isMissing = record && record !== "later" && !deps.isSaved(id, endedAt, owner);
        if (!isMissing || (await save({ ...record, id, endedAt }, owner))) await kept.remove(id);
      });
    }
  }

  return { beginTraining, fileInterruptedTrainings };
}

export const { beginTraining, fileInterruptedTrainings } = /* @__PURE__ */ createRunningTrainings();
