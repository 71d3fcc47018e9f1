/*
 * Runs one spoken role play at a time and holds what its page shows. toggleLive() opens a talk; a
 * finished recording is turned into text, sent as the learner's line, and the partner's reply is
 * shown and read aloud. Changes go through update(), which replaces the state, looks after the
 * countdown and tells the listeners. After a wait, the asynchronous steps compare the talk they
 * began with to the current one and give up if it is another or none. stopDialogue() hands the
 * talk to the evaluation or drops it.
 */
import {
  beginTraining,
  createListeners,
  ensureVoiceRecordingConsent,
  errorMessage,
  getCurrentUser,
  type RunningTraining,
  readPracticeClock,
  type TrainingLanguage,
  type TrainingOwner,
} from "@/core";
import { createGEFSessionId, logGEFEvent } from "@/engine";
import { speaksOfDespair } from "@/language";
import { createRecording } from "@/modules/shared";
import {
  createAudioRecorder,
  createScenarioChat,
  getCareNotice,
  isPartnerAway,
  type ScenarioChat,
  speakWithSpeed,
  stopSpeech,
} from "@/speech";
import { askForMicrophone } from "./askForMicrophone";
import { createEvaluation, type DialogueOutcome, type EvaluationServices, keepTalk } from "./evaluation";
import { type DialogueConnectionStatus, type DialogueMessage, NOTICES, toNotice } from "./messages";
import { recognizeLine } from "./recognition";
import { buildScenarioSystemPrompt, DIALOGUE_SCENARIOS, getScene } from "./scenarios";
import { createTalkButton } from "./talkPress";

const DIALOGUE_SECONDS = 180;
const SPEED = 45;
const LOGGED = { module: "scenario_dialogue", mode: "C" };

/**
 * Not changed in place: update() makes a new object each time, so an earlier result of getState()
 * stays as it was.
 */
export interface DialogueState {
  sceneId: string;
  messages: readonly DialogueMessage[];
  isLive: boolean;
  /** Until the partner's first words nobody can answer. */
  isStarting: boolean;
  /**
   * "connecting" covers the start as well as the wait for a reply; the countdown runs in
   * "connected" only.
   */
  status: DialogueConnectionStatus;
  remainingSeconds: number;
  /** How many recordings are being turned into text. */
  recognizing: number;
  /** Nobody answered the learner's last line. */
  isPartnerAway: boolean;
  outcome: DialogueOutcome;
  /** Why no dialogue has started. */
  startFailure: string;
  /** Why nothing is being recorded. */
  microphoneFailure: unknown;
}

/** A dialogue that is going on. What arrives for an earlier one is dropped. */
interface Talk {
  chat: ScenarioChat;
  startedAt: number;
  /**
   * Read once at the start, so a change of user during the talk doesn't change whom it is kept
   * for.
   */
  owner: TrainingOwner | null;
  running: RunningTraining;
}

const SERVICES = {
  now: readPracticeClock,
  // Browsers open the microphone on secure pages only, but count the local machine as secure even
  // without HTTPS.
  isSecurePage: () =>
    window.location.protocol === "https:" || ["localhost", "127.0.0.1"].includes(window.location.hostname),
  ensureConsent: ensureVoiceRecordingConsent,
  getUser: (): TrainingOwner | null => getCurrentUser(),
  begin: beginTraining,
  askForMicrophone,
  openRecorder: createAudioRecorder,
  recognize: recognizeLine,
  createChat: createScenarioChat,
  speak: speakWithSpeed,
  stopSpeech,
  log: logGEFEvent,
};

type DialogueServices = typeof SERVICES & EvaluationServices;

/** All that a learner does on the dialogue page, from its opening to its closing. */
export function createDialogueSession(language: TrainingLanguage, given: Partial<DialogueServices> = {}) {
  const services = { ...SERVICES, ...given };
  const { now } = services;
  const sessionId = createGEFSessionId();
  const { subscribe, tellListeners } = createListeners();
  let talk: Talk | null = null;
  let countdown: ReturnType<typeof setTimeout> | undefined;
  let state: DialogueState = {
    sceneId: DIALOGUE_SCENARIOS[0]!.id,
    messages: [],
    isLive: false,
    isStarting: false,
    status: "disconnected",
    remainingSeconds: DIALOGUE_SECONDS,
    recognizing: 0,
    isPartnerAway: false,
    outcome: { step: "none" },
    startFailure: "",
    microphoneFailure: null,
  };

  const evaluation = createEvaluation((outcome) => update({ outcome }), given);
  const recording = createRecording(
    () => ({
      onFailure: (error) => {
        console.error("Cloud Recording failed:", error);
        update({ microphoneFailure: error });
      },
    }),
    services.openRecorder,
  );
  recording.subscribe(() => {
    const { clip } = recording.getState();
    if (!clip) return;
    // The clip is already in a constant here, because recognition still needs it after the
    // recording has let go of it.
    recording.discard();
    void transcribeDialogueRecording(clip);
  });

  function update(change: Partial<DialogueState>): void {
    const { isLive, status, remainingSeconds } = state;
    state = { ...state, ...change };
    // Only these three fields touch the countdown. Were it restarted for every change, a message
    // arriving in the middle of a second would make that second start anew.
    const runsOn =
      isLive === state.isLive && status === state.status && remainingSeconds === state.remainingSeconds;
    if (!runsOn) restartCountdown();
    tellListeners();
  }

  function append(message: DialogueMessage): void {
    update({ messages: [...state.messages, message] });
    // The message must be in the state by now, since describe() reads it from there. Without a
    // talk the message is only shown, not kept.
    if (talk) keepTalk(describe(talk));
  }

  // Joins what the talk fixed at its start with the messages and scene of this moment. The seconds
  // include all waiting, unlike the countdown: a start at 10,000 and a call at 105,500 give 95.5.
  const describe = ({ startedAt, owner, running }: Talk) => ({
    language,
    messages: state.messages,
    sceneName: getScene(state.sceneId, language).name,
    seconds: (now() - startedAt) / 1000,
    owner,
    running,
  });

  /** It stands still while somebody waits for an answer, and behind a call. */
  function restartCountdown(): void {
    // Clearing first leaves one timer at most. When a hidden page comes back, a full second starts
    // again.
    clearTimeout(countdown);
    if (state.isLive && state.status === "connected" && state.remainingSeconds > 0 && !document.hidden) {
      countdown = setTimeout(countDown, 1000);
    }
  }

  function countDown(): void {
    const remainingSeconds = state.remainingSeconds - 1;
    if (remainingSeconds <= 0) {
      // Stopping comes first, because the evaluation reports its outcome through update() and the
      // next line reads it. The talk has been handed over by then, so the notice about the time is
      // shown but neither judged nor kept.
      stopDialogue();
      if (state.outcome.step === "judging") append(toNotice(NOTICES.timeIsUp));
    }
    // The changed number makes update() set the next timer, so 180 leads to 179 and so on. After a
    // stop the dialogue isn't live, and 0 sets none.
    update({ remainingSeconds });
  }

  /** Not into what the learner is saying. */
  function say(text: string): void {
    // What is skipped here isn't said later; the callers have already put it among the messages.
    if (recording.getState().phase !== "idle") return;
    const lang = language === "cantonese" ? "zh-HK" : "zh-CN";
    services
      .speak(text, { lang, speed: SPEED })
      .catch((error) => console.warn("[ScenarioDialogue] TTS playback failed:", error));
  }

  async function toggleLive(): Promise<void> {
    // isLive is set before the first await, so a second press while the microphone is being asked
    // for ends here.
    if (state.isLive) return;
    if (!services.isSecurePage()) {
      update({
        startFailure:
          "语音功能需要使用 HTTPS 安全连接才能工作。如果您现在使用的是 HTTP，请尝试使用安全地址或联系管理员。",
      });
      return;
    }
    const { instruction, intro } = getScene(state.sceneId, language);
    const chat = services.createChat(buildScenarioSystemPrompt(instruction), language);
    const mine: Talk = {
      chat,
      startedAt: now(),
      owner: services.getUser(),
      running: services.begin(),
    };
    talk = mine;
    update({
      messages: [toNotice(NOTICES.starting)],
      isLive: true,
      isStarting: true,
      status: "connecting",
      remainingSeconds: DIALOGUE_SECONDS,
      isPartnerAway: false,
      outcome: { step: "none" },
    });
    // The training has already begun at this point; clearDialogue() drops it and takes the
    // starting notice away.
    if (!services.ensureConsent()) return clearDialogue();
    try {
      await services.askForMicrophone();
    } catch (error) {
      console.error("[ScenarioDialogue] Failed to start:", error);
      // Whoever left during the question about the microphone isn't shown its failure.
      if (talk !== mine) return;
      clearDialogue();
      update({ startFailure: `无法初始化对话系统: ${errorMessage(error) || "未知错误"}` });
      return;
    }
    if (talk !== mine) return;
    // Replaces the starting notice instead of following it. Nothing is kept at this step; the
    // intro goes along with the next append().
    update({ isStarting: false, status: "connected", messages: [{ role: "model", text: intro }] });
    say(intro);
  }

  async function sendDialogueMessage(text: string): Promise<void> {
    const mine = talk;
    if (!mine || !text.trim()) return;
    if (speaksOfDespair(text)) {
      // No shop assistant's line, and no service that may be away, answers that. Then the talk goes on.
      const notice = getCareNotice(language === "cantonese");
      // The status stays untouched, so the countdown runs on, and the chat never gets this text.
      append({ role: "user", text, isCare: true });
      append({ ...toNotice(notice), isCare: true });
      say(notice);
      return;
    }
    append({ role: "user", text });
    // Stops the countdown until the reply is there. With 120 seconds left and a reply after 8, the
    // learner still has 120.
    update({ status: "connecting" });
    const reply = await mine.chat.sendMessage(text);
    if (talk !== mine) return;
    // An absent partner is told from the reply's own text, which then appears as a notice instead
    // of a partner's line but is spoken all the same.
    const isAway = isPartnerAway(reply);
    append(isAway ? toNotice(reply) : { role: "model", text: reply });
    update({ status: "connected", isPartnerAway: isAway });
    say(reply);
  }

  async function transcribeDialogueRecording(clip: Blob): Promise<void> {
    const mine = talk;
    if (!mine) return;
    const sceneName = getScene(state.sceneId, language).name;
    // A number and not a flag, as a second recording may end while the first is still being
    // recognized: 1, 2, 1, 0.
    update({ recognizing: state.recognizing + 1 });
    let text = "";
    // Stands for a recognition that succeeds without any words; a failed one replaces it below.
    let notice = NOTICES.unheard;
    try {
      text = await services.recognize(clip, { language, sceneName, sessionId });
    } catch (error) {
      console.error("Transcribing failed", error);
      notice = NOTICES.unrecognized;
    }
    // Must come before the subtraction: stopDialogue() has already set the number to 0, and a late
    // result would make it -1.
    if (talk !== mine) return;
    update({ recognizing: state.recognizing - 1 });
    if (text.trim()) void sendDialogueMessage(text);
    else append(toNotice(notice));
  }

  function stopDialogue(evaluate = true): void {
    // describe() needs the messages and the talk, so this precedes everything that clears them.
    // Without a talk neither branch does anything, and stopping twice evaluates once.
    if (evaluate && talk) evaluation.evaluateScenarioSession(describe(talk));
    else talk?.running.drop();
    // From here on late replies and transcripts no longer match, and a clip that still arrives
    // during closing finds no talk and is dropped.
    talk = null;
    recording.close();
    services.stopSpeech();
    update({
      isLive: false,
      isStarting: false,
      status: "disconnected",
      recognizing: 0,
      isPartnerAway: false,
    });
  }

  function clearDialogue(): void {
    stopDialogue(false);
    update({ messages: [] });
  }

  return {
    getState: () => state,
    subscribe,
    recording,
    talkButton: createTalkButton(recording, { now, onStart: services.stopSpeech }),

    /** The page is there; the returned function closes it. */
    attach(): () => void {
      services.log(sessionId, "session_start", LOGGED);
      document.addEventListener("visibilitychange", restartCountdown);
      return () => {
        document.removeEventListener("visibilitychange", restartCountdown);
        // What was practised until then counts, as it does in every other training.
        stopDialogue();
        services.log(sessionId, "session_end", LOGGED);
      };
    },

    // Ignored during a dialogue, because describe() takes the scene's name from the state and
    // would file the talk under the wrong scene.
    chooseScene(sceneId: string): void {
      if (!state.isLive) update({ sceneId, messages: [], outcome: { step: "none" } });
    },

    toggleLive,
    sendDialogueMessage,
    stopDialogue,
    clearDialogue,
    judgeAgain: evaluation.judgeAgain,
    closeReport: () => update({ outcome: { step: "none" } }),
    closeFailure: () => update({ startFailure: "", microphoneFailure: null }),
  };
}

export type DialogueSession = ReturnType<typeof createDialogueSession>;
