import type { TrainingLanguage } from "@/core";
import type { CloudRoomEventType } from "@/engine";
import { findCloudModule, isCloudLevel } from "../catalogue";
import { collectGroupScores, mergeGroupScores, validateGroupScore } from "../groupScores";
import type { CloudGroupScore, CloudRoomState, CloudRoomStore } from "../types";
import type { RoomLog } from "./roomLog";
import { findNewestOpen, findScoresOf } from "./roomTrainings";

type GuideControls = Pick<
  CloudRoomStore,
  | "chooseModule"
  | "chooseLevel"
  | "openCloudTraining"
  | "stepCloudItem"
  | "requestRecording"
  | "openScoreDialog"
  | "closeScoreDialog"
  | "editScore"
  | "submitCloudGroupScore"
>;

interface GuideControlsOptions {
  roomId: string;
  userId: string;
  now: () => number;
  newId: (prefix: string) => string;
  getState: () => CloudRoomState;
  set: (changes: Partial<CloudRoomState>) => void;
  getLog: () => RoomLog;
  getCurrentItemId: () => string | undefined;
  /** In which the learner practises. */
  findLanguage: () => Promise<TrainingLanguage>;
  emit: (type: CloudRoomEventType, payload: Record<string, unknown>) => Promise<void>;
  showError: (message: string) => void;
  /** Asks first when scores would be lost. */
  mayGiveUpResult: (question: string) => boolean;
}

/** Both devices' trainings obey events with this source. */
const source = "cloud-shell";

type Choice = CloudRoomState["choice"];

const isSameChoice = (a: Choice, b: Choice): boolean => a.moduleId === b.moduleId && a.level === b.level;

/** Other exercises, or ones of another level, are a training of their own: their scores wouldn't mix. */
export const opensAnother = ({ choice, selection }: Pick<CloudRoomState, "choice" | "selection">): boolean =>
  selection.itemIds.length > 0 && !isSameChoice(choice, selection);

/** What the guide can do in a room. All of it travels as events, which the guide's own screen follows, too. */
export function createGuideControls(options: GuideControlsOptions): GuideControls {
  const { roomId, userId, newId, getState, set, getLog, emit, showError } = options;
  const now = () => new Date(options.now()).toISOString();
  let openings = 0;
  let beingOpened: Choice | undefined;

  /** A group is one pass over newly picked items. All groups of a training name its start. */
  async function openGroup(groupIndex: number, startedAt: string): Promise<void> {
    const { moduleId, level } = getState().choice;
    openings += 1;
    const opening = openings;
    const lang = await options.findLanguage();
    const { label, pickItemIds } = findCloudModule(moduleId);
    let itemIds: string[];
    try {
      itemIds = await pickItemIds(isCloudLevel(level) ? level : 1, lang);
    } catch (error) {
      console.error("[cloud-room] loading the training failed", error);
      // Where an update came before the lobby had loaded everything, the server no longer has it.
      return showError("训练内容加载失败，请检查网络后重试。如果仍然不行，请刷新页面，再加入云训练室。");
    }
    // Pressed again while the content was loading.
    if (opening !== openings) return;
    const randomSeed = newId("cloud-seed");
    const selection = { moduleId, moduleName: label, level, lang, itemIds, randomSeed };
    await emit("training.open", { ...selection, source, groupIndex, startedAt });
    const first = { itemIndex: 0, itemId: itemIds[0] };
    await emit("training.start", { source, moduleOrGameId: moduleId, ...first, groupIndex });
  }

  async function openCloudTraining(): Promise<void> {
    const { choice } = getState();
    // The second press of a double tap.
    if (beingOpened && isSameChoice(beingOpened, choice)) return;
    if (!options.mayGiveUpResult("仍要打开新的训练吗？")) return;
    beingOpened = choice;
    set({ groupComment: "", sessionComment: "", dialogError: "" });
    await openGroup(1, now());
    if (beingOpened === choice) beingOpened = undefined;
  }

  /** `itemIndex` of the item on screen, or of the one to go to. */
  function tellItem(type: CloudRoomEventType, itemIndex: number): Promise<void> {
    const { moduleId, itemIds } = getState().selection;
    const itemId = itemIds[itemIndex] ?? options.getCurrentItemId();
    return emit(type, { source, moduleOrGameId: moduleId, itemIndex, itemId });
  }

  async function submitCloudGroupScore(): Promise<void> {
    const { scoreDialog, scoreText, groupComment, sessionComment, groupIndex, selection } = getState();
    if (!scoreDialog) return;
    const entry = validateGroupScore(scoreText, sessionComment);
    if (!entry.ok) {
      set({ dialogError: entry.error });
      return showError(entry.error);
    }
    const { moduleId, moduleName, level } = selection;
    const action = opensAnother(getState()) ? "complete" : scoreDialog;
    const { score } = entry;
    // Not when it has been sent: on a bad line that takes a while.
    const pressedAt = now();
    const group: CloudGroupScore = {
      groupIndex,
      score,
      comment: groupComment.trim(),
      action,
      submittedAt: pressedAt,
    };
    const closing = action === "complete" ? { sessionComment: entry.comment } : {};
    const log = getLog();
    const open = findNewestOpen(log);
    const groupScores = mergeGroupScores(collectGroupScores(findScoresOf(log, open)), group);
    const startedAt = open?.payload.startedAt;
    set({ dialogError: "", scoreText: String(score), scoreDialog: null, groupComment: "" });

    const scored = { roomId, moduleId, moduleName, startedAt, scoreScope: "group", scoreSource: "therapist" };
    // They are stored one after the other anyway. On a slow line the guide may open another training before they are.
    void emit("therapist.score", { ...scored, ...group, ...closing, therapistId: userId });
    if (action === "restart") {
      void emit("training.restart", { source, moduleOrGameId: moduleId, level, groupIndex });
      return openGroup(groupIndex + 1, typeof startedAt === "string" ? startedAt : now());
    }
    const ended = { source, moduleOrGameId: moduleId, groupIndex, scoreScope: "group", score };
    const ending = emit("training.end", { ...ended, ...closing, groupScores, endedAt: pressedAt });
    if (scoreDialog === "complete") return ending;
    set({ sessionComment: "" });
    return openGroup(1, now());
  }

  return {
    chooseModule: (moduleId) => set({ choice: { ...getState().choice, moduleId } }),
    chooseLevel: (level) => set({ choice: { ...getState().choice, level } }),
    openCloudTraining,
    stepCloudItem(type) {
      const { itemIndex, selection } = getState();
      const last = Math.max(0, selection.itemIds.length - 1);
      const target =
        type === "training.next_item" ? Math.min(itemIndex + 1, last) : Math.max(itemIndex - 1, 0);
      return tellItem(type, target);
    },
    requestRecording: () => tellItem("recording.request", getState().itemIndex),
    openScoreDialog: (scoreDialog) => set({ scoreDialog, dialogError: "", isPanelOpen: true }),
    closeScoreDialog: () => set({ scoreDialog: null }),
    editScore: (changes) => set({ ...changes, dialogError: "" }),
    submitCloudGroupScore,
  };
}
