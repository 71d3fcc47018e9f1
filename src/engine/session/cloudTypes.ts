import type { TrainingLanguage } from "@/core";

/** "therapist" is the guide, "patient" the learner. */
export type CloudRole = "therapist" | "patient";

export type CloudRoomEventType =
  | "training.open"
  | "training.start"
  | "training.pause"
  | "training.resume"
  | "training.previous_item"
  | "training.next_item"
  | "training.restart"
  | "training.end"
  | "hint.show_text"
  | "hint.show_category"
  | "hint.show_first_sound"
  | "patient.input_submitted"
  | "therapist.score"
  | "chat.message"
  | "recording.request"
  | "recording.started"
  | "recording.stopped"
  | "recording.uploaded"
  | "room.join"
  | "room.leave"
  | "therapist.note";

export interface CloudRoomEvent {
  /** Given by the backend; absent on an event built here or received by broadcast. */
  id?: string;
  roomId: string;
  sessionId: string;
  seq?: number;
  clientEventId: string;
  deviceSessionId: string;
  senderId: string;
  senderRole: CloudRole;
  type: CloudRoomEventType;
  eventType: CloudRoomEventType;
  payload: Record<string, unknown>;
  createdAt: string;
}

/** What a training screen receives inside a cloud room and hands on to the session runner. */
export interface CloudRoomContext {
  roomId: string;
  role: CloudRole;
  emitCloudEvent: (type: CloudRoomEventType, payload?: Record<string, unknown>) => Promise<void>;
  latestRemoteEvent: CloudRoomEvent | null;
  /** Nobody is there to go on with the training. */
  isGuideGone?: boolean;
}

/** The level, language, items and seed that every device of a room uses for one opened training. */
export interface CloudSession {
  /** 1-5 */
  level: number;
  lang: TrainingLanguage;
  itemIds: string[];
  randomSeed?: string;
}
