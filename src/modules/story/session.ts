import {
  beginTraining,
  createListeners,
  getCurrentUser,
  getTrainingName,
  mean,
  readPracticeClock,
  type TrainingLanguage,
  type TrainingOwner,
  type TrainingRecordInput,
  type TrainingRecordItem,
} from "@/core";
import { averagePracticeScores, weighPracticeScores } from "@/language";
import { evaluateSpeech, generateFable, handInRecording, isFableFailure } from "@/speech";
import { isScored, type ScoredSentence, type StorySentence, splitFable } from "./sentences";

export interface StoryState {
  step: "loading" | "reading" | "finished";
  sentences: readonly StorySentence[];
  /** Why there is no story; empty when there is one. */
  failure: string;
  openId: number | null;
  /** How long the finished story took. */
  seconds: number;
}

const LOADING: StoryState = { step: "loading", sentences: [], failure: "", openId: null, seconds: 0 };

const SERVICES = {
  now: readPracticeClock,
  getUser: (): TrainingOwner | null => getCurrentUser(),
  write: generateFable,
  evaluate: evaluateSpeech,
  begin: beginTraining,
};

/** What belongs to one story and must not reach the next. */
const openStory = (startedAt: number, owner: TrainingOwner | null) => ({
  owner,
  startedAt,
  /** Since when no record has counted the time. */
  uncountedSince: startedAt,
  savedIds: new Set<number>(),
  /** Read, and kept without a score, since nobody could judge them. */
  unscoredIds: new Set<number>(),
  /** Cries for help that no record has yet: kept as they were said, without a score. */
  cries: [] as TrainingRecordItem[],
  /** The latest judgement of each sentence: an earlier one may arrive after it. */
  judgements: new Map<number, symbol>(),
});

export function buildStoryRecord(
  scored: readonly ScoredSentence[],
  language: TrainingLanguage,
  durationSeconds: number,
  unscored: readonly TrainingRecordItem[] = [],
): TrainingRecordInput {
  return {
    module: getTrainingName("STORY", language),
    totalScore: Math.round(mean(scored.map(({ score }) => score))),
    ...averagePracticeScores(
      scored.map(({ accuracy = 0, fluency = 0, completeness = 0 }) => ({ accuracy, fluency, completeness })),
    ),
    durationSeconds,
    items: [
      ...scored.map(({ text, score, fluency }) => ({
        ...{ word: text, pinyin: "", score },
        ...(fluency && { fluency }),
      })),
      ...unscored,
    ],
  };
}

/** What a learner does on the story page, from its opening to its closing: one story after another. */
export function createStorySession(language: TrainingLanguage, given: Partial<typeof SERVICES> = {}) {
  const { now, getUser, write, evaluate, begin } = { ...SERVICES, ...given };
  const running = begin();
  const { subscribe, tellListeners } = createListeners();
  let state = LOADING;
  let story = openStory(now(), getUser());

  function update(change: Partial<StoryState>): void {
    state = { ...state, ...change };
    tellListeners();
  }

  const updateSentence = (id: number, change: Partial<StorySentence>) =>
    update({ sentences: state.sentences.map((one) => (one.id === id ? { ...one, ...change } : one)) });

  const secondsSince = (moment: number) => Math.round((now() - moment) / 1000);

  const findUnsaved = () => state.sentences.filter(isScored).filter(({ id }) => !story.savedIds.has(id));
  const findUnjudged = () =>
    state.sentences.filter(
      (one) => one.judging === "failed" && !isScored(one) && !story.unscoredIds.has(one.id),
    );
  const buildRecord = () =>
    buildStoryRecord(findUnsaved(), language, secondsSince(story.uncountedSince), [
      ...story.cries,
      ...findUnjudged().map(({ text }) => ({ word: text, pinyin: "" })),
    ]);

  /** Puts what was read since the last time into the history. */
  function saveScores(): void {
    const scored = findUnsaved();
    const unjudged = findUnjudged();
    if (scored.length + story.cries.length + unjudged.length === 0) return;
    running.save(buildRecord(), story.owner);
    story.cries = [];
    for (const { id } of scored) story.savedIds.add(id);
    for (const { id } of unjudged) story.unscoredIds.add(id);
    story.uncountedSince = now();
  }

  async function loadStoryFable(): Promise<void> {
    saveScores();
    // Whoever was signed out in another tab goes on practising under the own name.
    const mine = openStory(now(), getUser() ?? story.owner);
    story = mine;
    update(LOADING);
    const fable = await write(language);
    if (story !== mine) return;
    mine.startedAt = now();
    mine.uncountedSince = mine.startedAt;
    const failure = isFableFailure(fable) ? fable : "";
    update({ step: "reading", failure, sentences: failure ? [] : splitFable(fable) });
  }

  return {
    getState: () => state,
    subscribe,

    /** The page is there; the returned function closes it. */
    attach(): () => void {
      void loadStoryFable();
      return () => {
        saveScores();
        story = openStory(now(), story.owner);
      };
    },

    /** The browser may take the page away without closing it. */
    saveScores,

    loadStoryFable,

    toggleSentence: (id: number) => update({ openId: state.openId === id ? null : id }),

    async scoreStorySentence(id: number, recording: Blob): Promise<void> {
      const { text } = state.sentences.find((sentence) => sentence.id === id) ?? {};
      if (!text) return;
      const current = story;
      const mine = Symbol(text);
      current.judgements.set(id, mine);
      updateSentence(id, { judging: "running" });
      const judge = async () => {
        const audio = await handInRecording(recording);
        return evaluate(text, audio, recording.type || "audio/webm", language);
      };
      const result = await judge().catch((error) => {
        console.error("[Story] Judging a sentence failed:", error);
        return null;
      });
      if (story !== current || current.judgements.get(id) !== mine) return;
      if (result?.cry) {
        story.cries.push({ word: text, pinyin: "", userResponse: result.cry });
        updateSentence(id, { judging: "care", needsCare: true });
        running.keep({ record: buildRecord() }, story.owner);
        return;
      }
      if (!result || result.isUnjudged) {
        updateSentence(id, { judging: "failed" });
        if (findUnjudged().length > 0) running.keep({ record: buildRecord() }, story.owner);
        return;
      }
      const { accuracy = 0, fluency = 0, completeness = 0, feedback } = result;
      const score = Math.round(weighPracticeScores({ accuracy, fluency, completeness }));
      updateSentence(id, { accuracy, fluency, completeness, feedback, score, judging: undefined });
      if (findUnsaved().length > 0) running.keep({ record: buildRecord() }, story.owner);
    },

    finishStory(): void {
      if (!state.sentences.some(isScored)) return;
      saveScores();
      update({ step: "finished", openId: null, seconds: secondsSince(story.startedAt) });
    },
  };
}
