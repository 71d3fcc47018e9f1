/*
 * Checks the text that describeCloudEvent makes of fitting and unfitting payloads. The table gives
 * no sender, which reads as the learner; the last test makes the guide the sender.
 */
import { expect, test } from "vitest";
import type { CloudRoomEvent, CloudRoomEventType } from "@/engine";
import { describeCloudEvent } from "./eventTexts";

// Lengths are rounded to seconds: 2600 ms reads as 3, while 400 ms becomes 0 and is left out. A
// score sent as text shows as "-", and a label that is a number is dropped.
test.each<[CloudRoomEventType, Record<string, unknown>, string]>([
  ["chat.message", { text: "慢慢说，不着急。" }, "慢慢说，不着急。"],
  ["chat.message", { text: { sent: "by a stranger" } }, ""],
  ["hint.show_category", {}, "类别提示："],
  ["hint.show_first_sound", { firstSound: "sh" }, "首音提示：sh"],
  ["recording.request", {}, "指导者请求练习者在本机录音。"],
  ["recording.uploaded", { durationMs: 2600 }, "练习者已上传录音（3秒）"],
  ["recording.uploaded", { durationMs: 400 }, "练习者已上传录音"],
  ["recording.uploaded", {}, "练习者已上传录音"],
  ["patient.input_submitted", { choiceLabels: ["苹果", 3, "香蕉"] }, "练习者选择：苹果、香蕉"],
  ["patient.input_submitted", { choiceLabels: [], choiceValue: "苹果" }, "练习者选择：苹果"],
  ["patient.input_submitted", {}, "练习者已作答，等待指导者确认。"],
  ["therapist.score", { score: "80" }, "本组评分：-"],
  [
    "therapist.score",
    { groupIndex: 2, score: 80, comment: "提示后能完成", sessionComment: "很有进步" },
    "第 2 组评分：80，提示后能完成\n本次评价：很有进步",
  ],
  ["room.join", { role: "patient" }, ""],
])("%s %j reads: %s", (type, payload, text) => {
  expect(describeCloudEvent({ type, payload } as CloudRoomEvent)).toBe(text);
});

// The second event has no payload at all, so it also covers the empty object used instead.
test("what the guide answers isn't said to be the learner's", () => {
  const answer = { type: "patient.input_submitted", senderRole: "therapist" } as CloudRoomEvent;
  expect(describeCloudEvent({ ...answer, payload: { choiceLabels: ["苹果"] } })).toBe("指导者选择：苹果");
  expect(describeCloudEvent(answer)).toBe("指导者已作答。");
});
