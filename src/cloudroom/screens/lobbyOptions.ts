/*
 * Builds the one-line labels for rooms and learners; both functions only join strings and put a
 * fallback text where a name is missing.
 */
import { localizeModuleName, type PatientSummary } from "@/core";
import type { CloudRoom, CloudRoomStatus } from "../types";

const STATUS_TEXTS: Readonly<Partial<Record<CloudRoomStatus, string>>> = {
  waiting: "待加入",
  active: "进行中",
  paused: "已暂停",
};

/** `other`: whom one meets there. */
export function formatCloudRoomOption(
  room: CloudRoom,
  other = room.therapistName || room.therapistUsername || "指导者",
): string {
  const moduleName = room.currentSession?.moduleName;
  return [
    other,
    typeof moduleName === "string" ? localizeModuleName(moduleName) : "云训练",
    new Date(room.createdAt).toLocaleString(),
    STATUS_TEXTS[room.status] ?? "已结束",
  ].join(" · ");
}

export function formatCloudPatientOption({ name, username }: PatientSummary): string {
  // An empty username is falsy and comes out as itself, so the label then ends after the name.
  return `${name || "未命名练习者"}${username && ` · @${username}`}`;
}
