import type { TrainingLanguage } from "@/core";
import type { CloudRole, CloudRoomEvent, CloudRoomEventType } from "@/engine";
import type { RecordingState } from "@/modules/shared";

/** The trainings that a room can open, in the order of the guide's picker. */
export const CLOUD_MODULE_IDS = [
  "SoundDiscrimination",
  "SpeechDiscrimination",
  "WordComprehension",
  "SemanticDistinction",
  "SentenceComprehension",
  "FunctionalListeningComprehension",
  "NumberPractice",
  "PhrasePractice",
  "RepetitionTraining",
  "NamingTraining",
  "ExpressionStructureTraining",
  "PictureDescription",
  "VisualWordForm",
  "WordReading",
  "SemanticPractice",
  "SentencePractice",
  "ParagraphReadingTraining",
  "FunctionalReading",
  "CategoryCopy",
  "WritingCloze",
  "SentenceImitation",
  "ToneTraining",
  "TongueTwister",
  "AncientPoemReading",
] as const;

export type CloudModuleId = (typeof CLOUD_MODULE_IDS)[number];

export type CloudRoomStatus = "waiting" | "active" | "paused" | "ended";

export interface CloudRoom {
  id: string;
  appId: string;
  patientId: string;
  therapistId: string;
  status: CloudRoomStatus;
  currentView?: string;
  /** What the guide opened last. */
  currentSession?: Record<string, unknown>;
  controlOwner?: string;
  createdAt: string;
  startedAt?: string;
  endedAt?: string;
  therapistName?: string;
  therapistUsername?: string;
}

export interface CloudPresenceParticipant {
  userId: string;
  role: CloudRole;
  deviceSessionId: string;
  onlineAt: string;
}

export interface CloudPresenceSummary {
  therapistOnline: boolean;
  patientOnline: boolean;
  /** Tabs of the same person beyond the first. */
  duplicateTherapistSessions: number;
  duplicatePatientSessions: number;
  participants: readonly CloudPresenceParticipant[];
}

export interface CloudRoomSubscribeOptions {
  roomId: string;
  userId: string;
  role: CloudRole;
  deviceSessionId: string;
  onEvent: (event: CloudRoomEvent) => void;
  onPresenceChange: (summary: CloudPresenceSummary) => void;
}

interface CloudRoomSubscription {
  send(event: CloudRoomEvent): Promise<void>;
  unsubscribe(): void;
}

export interface CloudAudioUploadRequest {
  roomId: string;
  patientId: string;
  appId: string;
  moduleOrGameId: CloudModuleId;
  itemId?: string;
  blob: Blob;
  mimeType: string;
  durationMs: number;
}

export interface CloudAudioUploadResult {
  audioId: string;
  storagePath: string;
  playableUrl: string;
}

/** The one way in which the room's screens reach the backend. */
export interface CloudTrainingRoomPort {
  createRoom(appId: string, patientId: string): Promise<string>;
  getRoom(roomId: string): Promise<CloudRoom>;
  /** Nothing when the learner's profile names no language. */
  findPatientLanguage(roomId: string): Promise<TrainingLanguage | undefined>;
  listPatientRooms(appId: string, patientId: string): Promise<CloudRoom[]>;
  listTherapistRooms(appId: string, therapistId: string): Promise<CloudRoom[]>;
  fetchEventsAfter(roomId: string, seq: number): Promise<CloudRoomEvent[]>;
  subscribeRoom(options: CloudRoomSubscribeOptions): CloudRoomSubscription;
  uploadAudio(request: CloudAudioUploadRequest): Promise<CloudAudioUploadResult>;
}

/** What is open in the room; without items nothing is. */
export interface CloudTrainingSelection {
  moduleId: CloudModuleId;
  moduleName: string;
  /** 1-5 */
  level: number;
  lang: TrainingLanguage;
  itemIds: readonly string[];
  randomSeed?: string;
}

/** The guide's judgement of one group: one pass over the items of one opened training. */
export interface CloudGroupScore {
  groupIndex: number;
  /** 0-100 */
  score: number;
  comment: string;
  submittedAt?: string;
  action?: "restart" | "complete";
}

export type ScoreDialogMode = "restart" | "complete";

/** Everything that the room's screen shows. */
export interface CloudRoomState {
  /** How the connection stands, in words. */
  statusText: string;
  roomError: string;
  presence: CloudPresenceSummary;
  selection: CloudTrainingSelection;
  /** Guide: what is opened next. It may be chosen while another training is still open. */
  choice: Pick<CloudTrainingSelection, "moduleId" | "level">;
  itemIndex: number;
  /** Grows with every opened training, so that each starts afresh. */
  openCount: number;
  /** What the training on screen obeys. */
  latestRemoteEvent: CloudRoomEvent | null;
  /** Messages, hints, answers, recordings and scores, newest first. */
  interactionEvents: readonly CloudRoomEvent[];
  isPanelOpen: boolean;
  /** Learner: the open panel shows only what the guide has last said or asked for, beside the exercise. */
  isPanelBrief: boolean;
  /** What the guide has last said to the learner about the item on screen. */
  hint: CloudRoomEvent | null;
  /** Learner: the guide waits for a recording. */
  isRecordingRequested: boolean;
  /** Learner: something is being recorded for the guide, or hasn't been sent yet. */
  isRecordingHeld: boolean;
  chatText: string;
  groupIndex: number;
  /** Guide: scenes were judged that the learner's history gets only when their group is scored. */
  isResultWaiting: boolean;
  /** The last training is over, and scored. */
  hasEnded: boolean;
  scoreDialog: ScoreDialogMode | null;
  scoreText: string;
  groupComment: string;
  sessionComment: string;
  dialogError: string;
}

/** A room as its screen uses it: what happens in it, and all that can be done there. No call fails. */
export interface CloudRoomStore {
  getState(): CloudRoomState;
  subscribe(listener: () => void): () => void;
  /** Connects to the room; the returned function leaves it. */
  join(): () => void;
  /** Asks a guide whose learner would lose scores by that. */
  mayLeave(): boolean;
  emitCloudEvent(type: CloudRoomEventType, payload?: Record<string, unknown>): Promise<void>;

  setChatText(text: string): void;
  sendCloudChatMessage(): Promise<void>;
  togglePanel(): void;
  /** Tells what the learner's recording panel is doing: that stays under the item it was begun for. */
  followRecording(recording: RecordingState): void;
  /** Fails when the recording could not be stored; the recording panel then says so, and keeps it. */
  uploadCloudRecording(blob: Blob, mimeType: string, durationMs: number): Promise<void>;
  /** What the screen itself could not do, such as going to full screen. */
  showError(message: string): void;

  // For the guide:
  chooseModule(moduleId: CloudModuleId): void;
  chooseLevel(level: number): void;
  openCloudTraining(): Promise<void>;
  stepCloudItem(type: "training.previous_item" | "training.next_item"): Promise<void>;
  requestRecording(): Promise<void>;
  openScoreDialog(mode: ScoreDialogMode): void;
  closeScoreDialog(): void;
  editScore(changes: Partial<Pick<CloudRoomState, "scoreText" | "groupComment" | "sessionComment">>): void;
  submitCloudGroupScore(): Promise<void>;
}
