/*
 * Names the kinds of room event and turns those that are messages into text. describeCloudEvent
 * finds the function for the event's type in MESSAGES and calls it with the payload and the
 * sender's role. The keys of the same table form CLOUD_INTERACTION_EVENT_TYPES, so a new message
 * kind needs a single entry to be both listed and described. Text fields of a wrong type count as
 * empty.
 */
import {
  CirclePlay,
  CircleStop,
  DoorOpen,
  type LucideIcon,
  MessageCircle,
  Mic,
  RotateCcw,
  SkipBack,
  SkipForward,
} from "lucide-react";
import type { CloudRole, CloudRoomEvent, CloudRoomEventType } from "@/engine";

/** How the guide's buttons and the log name what happens in a room. */
export const CLOUD_EVENT_LABELS: Readonly<Record<CloudRoomEventType, { label: string; icon: LucideIcon }>> = {
  "training.open": { label: "打开训练", icon: CirclePlay },
  "training.start": { label: "开始", icon: CirclePlay },
  "training.pause": { label: "暂停", icon: CircleStop },
  "training.resume": { label: "继续", icon: RotateCcw },
  "training.previous_item": { label: "上一题", icon: SkipBack },
  "training.next_item": { label: "下一题", icon: SkipForward },
  "training.restart": { label: "再练一组", icon: RotateCcw },
  "training.end": { label: "完成训练", icon: CircleStop },
  "hint.show_text": { label: "文字提示", icon: MessageCircle },
  "hint.show_category": { label: "类别提示", icon: MessageCircle },
  "hint.show_first_sound": { label: "首音提示", icon: MessageCircle },
  "patient.input_submitted": { label: "练习者选择", icon: MessageCircle },
  "therapist.score": { label: "指导者评分", icon: MessageCircle },
  "chat.message": { label: "消息", icon: MessageCircle },
  "recording.request": { label: "请求录音", icon: Mic },
  "recording.started": { label: "开始录音", icon: Mic },
  "recording.stopped": { label: "停止录音", icon: Mic },
  "recording.uploaded": { label: "录音上传", icon: Mic },
  "room.join": { label: "加入房间", icon: DoorOpen },
  "room.leave": { label: "离开房间", icon: DoorOpen },
  "therapist.note": { label: "指导者备注", icon: MessageCircle },
};

type Payload = CloudRoomEvent["payload"];

/**
 * Gives "" for whatever is no string, so the result can also serve as a condition.
 */
const asText = (value: unknown): string => (typeof value === "string" ? value : "");
/** Hints may also be numbers; anything else would read as "[object Object]". */
const asWords = (value: unknown): string => (typeof value === "number" ? String(value) : asText(value));

/** What each kind of message says. These kinds alone are messages; all others only drive the room. */
const MESSAGES: Partial<Record<CloudRoomEventType, (payload: Payload, sender?: CloudRole) => string>> = {
  "chat.message": ({ text }) => asText(text),
  "hint.show_text": ({ text }) => asText(text),
  "hint.show_category": ({ category }) => `类别提示：${asWords(category)}`,
  "hint.show_first_sound": ({ firstSound }) => `首音提示：${asWords(firstSound)}`,
  "recording.request": () => "指导者请求练习者在本机录音。",
  "recording.uploaded": describeRecording,
  "patient.input_submitted": describeAnswer,
  "therapist.score": describeScore,
};

/**
 * Object.keys is typed as plain strings, hence the cast; it holds because the type of MESSAGES
 * admits no other keys.
 */
export const CLOUD_INTERACTION_EVENT_TYPES = Object.keys(MESSAGES) as readonly CloudRoomEventType[];

/**
 * A missing length becomes NaN, which isn't above 0, and the brackets are left out. The second
 * check keeps out Infinity, which would pass the first.
 */
function describeRecording({ durationMs }: Payload): string {
  const seconds = Math.round(Number(durationMs) / 1000);
  return `练习者已上传录音${seconds > 0 && Number.isFinite(seconds) ? `（${seconds}秒）` : ""}`;
}

function describeAnswer({ choiceLabels, choiceValue }: Payload, sender?: CloudRole): string {
  // Drops empty labels and those that are no text: ["苹果", 3, "香蕉"] leaves two, joined as "苹果、香蕉".
  const labels = Array.isArray(choiceLabels) ? choiceLabels.filter((label) => asText(label)) : [];
  // With no label left, join gives "" and the plain value is used instead.
  const answer = labels.join("、") || asText(choiceValue);
  // The guide may show how it is done.
  if (sender === "therapist") return answer ? `指导者选择：${answer}` : "指导者已作答。";
  // Applies to every sender but the guide, also when the role is missing.
  return answer ? `练习者选择：${answer}` : "练习者已作答，等待指导者确认。";
}

/**
 * Number.isFinite converts nothing, so a score of "80" shows as "-" and a group index that is text
 * gives the wording without a number. An empty comment makes && yield "", so its comma or line
 * break goes with it.
 */
function describeScore({ groupIndex, score, comment, sessionComment }: Payload): string {
  const group = Number.isFinite(groupIndex) ? `第 ${groupIndex} 组评分` : "本组评分";
  const remark = asText(comment) && `，${comment}`;
  const closing = asText(sessionComment) && `\n本次评价：${sessionComment}`;
  return `${group}：${Number.isFinite(score) ? score : "-"}${remark}${closing}`;
}

/** The message that an event is for the people in the room; empty when it is none. */
export function describeCloudEvent({ type, payload, senderRole }: CloudRoomEvent): string {
  // A kind without an entry in MESSAGES isn't called and ends as "". The payload is replaced when
  // null or missing, since the functions take it apart at once.
  return MESSAGES[type]?.(payload ?? {}, senderRole) ?? "";
}
