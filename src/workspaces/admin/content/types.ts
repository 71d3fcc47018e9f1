import type { AiContentModuleId } from "@/content";

/** The trainings for which items are written, in the order of every choice. */
export const CONTENT_MODULE_LABELS: Readonly<Record<AiContentModuleId, string>> = {
  fillblank: "填空训练",
  repetition: "复述训练",
  sentence: "造句训练",
  sentenceComprehension: "句子理解",
  functionalListening: "功能性听力",
  reading: "阅读理解",
};

export const CONTENT_STATUS_LABELS = {
  pending: "待审核",
  approved: "已批准",
  rejected: "已拒绝",
} as const;

export type ContentStatus = keyof typeof CONTENT_STATUS_LABELS;
export const CONTENT_STATUSES = Object.keys(CONTENT_STATUS_LABELS) as ContentStatus[];

/** One practice item in its training's own shape. */
export type ContentItem = Record<string, unknown>;

export interface AiGeneratedContentRow {
  id: string;
  module: AiContentModuleId;
  level: number;
  content: ContentItem;
  status: ContentStatus;
  reviewed_at: string | null;
  reviewed_by: string | null;
  reviewer_note: string | null;
  created_at: string;
}

export type ContentStats = Record<ContentStatus, number>;
