import type { AiContentModuleId } from "@/content";
import { type BackendClient, backendClient, IS_BACKEND_CONFIGURED } from "@/core";
import { callContentGenerationModel, findRecords } from "@/speech";
import { isItem } from "./itemForm";
import { CONTENT_GENERATION_SYSTEM_PROMPT, CONTENT_PROMPT_TEMPLATES, getExample } from "./prompts";
import {
  type AiGeneratedContentRow,
  CONTENT_STATUSES,
  type ContentItem,
  type ContentStats,
  type ContentStatus,
} from "./types";

const TABLE = "ai_generated_content";
const LIST_LIMIT = 200;

interface ContentServiceDeps {
  client: BackendClient;
  isBackendConfigured: boolean;
  callContentGenerationModel: typeof callContentGenerationModel;
  now: () => number;
}

export interface ContentFilters {
  module?: AiContentModuleId | "";
  level?: number;
  status?: ContentStatus | "";
}

interface GeneratedContent {
  items: ContentItem[];
  savedCount: number;
  /** Why the backend took none of the items. */
  refusal?: string;
}

/** The backend sorts an item's fields by length; a reviewer compares both scripts side by side. */
function withFieldsInOrder(row: AiGeneratedContentRow): AiGeneratedContentRow {
  const { module, level, content } = row;
  const fields = Object.keys(getExample(module, level)).filter(
    (field) => content && Object.hasOwn(content, field),
  );
  return {
    ...row,
    content: { ...Object.fromEntries(fields.map((field) => [field, content[field]])), ...content },
  };
}

/** Models write numbers as texts now and then; items are sorted by theirs. */
const withNumbers = (item: ContentItem): ContentItem =>
  Object.fromEntries(
    Object.entries(item).map(([field, value]) => [
      field,
      ["id", "level"].includes(field) && /^\d+$/.test(String(value)) ? Number(value) : value,
    ]),
  );

/** Throws the text to show when the reply holds nothing that could be reviewed. */
function readItems(reply: string, module: AiContentModuleId, level: number): ContentItem[] {
  const items = findRecords(reply, (record) => isItem(module, level, record));
  if (items.length > 0) return items.map(withNumbers);
  throw new Error(/^\s*$|\[\s*\]/.test(reply) ? "AI 返回了空数组" : "AI 输出格式错误，无法解析");
}

/** Practice items that a model writes and administrators review. */
export function createContentGenerationService(given: Partial<ContentServiceDeps> = {}) {
  const deps: ContentServiceDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    callContentGenerationModel,
    now: Date.now,
    ...given,
  };
  const { client, isBackendConfigured } = deps;
  const table = () => client.from(TABLE);

  async function generateContent(
    module: AiContentModuleId,
    level: number,
    count: number,
    startId = 1,
  ): Promise<GeneratedContent> {
    const reply = await deps.callContentGenerationModel([
      { role: "system", content: CONTENT_GENERATION_SYSTEM_PROMPT },
      { role: "user", content: CONTENT_PROMPT_TEMPLATES[module](level, count, startId) },
    ]);
    const items = readItems(reply, module, level);
    if (!isBackendConfigured) return { items, savedCount: 0 };
    const { error } = await table().insert(
      items.map((content) => ({ module, level, content, status: "pending" })),
    );
    if (!error) return { items, savedCount: items.length };
    console.error("[contentGenerationService] Supabase insert error:", error);
    // Without a code the line broke, and the browser's own words for that help nobody.
    return { items, savedCount: 0, refusal: error.code ? error.message : "网络连接中断" };
  }

  /** Newest first. Rejects when the list can't be read: an empty one would say that nothing waits. */
  async function loadGeneratedContent(filters: ContentFilters = {}): Promise<AiGeneratedContentRow[]> {
    if (!isBackendConfigured) return [];
    const given = Object.entries(filters).filter(([, value]) => value);
    const { data, error } = await table()
      .select("*")
      .match(Object.fromEntries(given))
      .order("created_at", { ascending: false })
      // One batch has one time. As it was numbered it stays, also when an item has been edited.
      .order("content->id")
      .order("id")
      .limit(LIST_LIMIT);
    if (!error) return data.map(withFieldsInOrder);
    console.error("[contentGenerationService] Load error:", error);
    throw error;
  }

  async function countStatus(status: ContentStatus): Promise<number> {
    const { count, error } = await table().select("*", { count: "exact", head: true }).eq("status", status);
    if (error || count === null) throw error ?? new Error(`no count of ${status} content`);
    return count;
  }

  async function getContentStats(): Promise<ContentStats> {
    const stats: ContentStats = { pending: 0, approved: 0, rejected: 0 };
    if (!isBackendConfigured) return stats;
    for (const status of CONTENT_STATUSES) stats[status] = await countStatus(status);
    return stats;
  }

  /** True when the row has really changed: whoever lost the right to it gets no error, only no row. */
  async function isDone(change: PromiseLike<{ data: unknown[] | null; error: unknown }>): Promise<boolean> {
    const { data, error } = await change;
    if (error) console.error("[contentGenerationService] Change refused:", error);
    return !error && Boolean(data?.length);
  }

  const review = (status: ContentStatus) => (id: string, reviewerId: string) => {
    const reviewed_at = new Date(deps.now()).toISOString();
    const reviewed = { status, reviewed_at, reviewed_by: reviewerId || null, reviewer_note: null };
    return isDone(table().update(reviewed).eq("id", id).select("id"));
  };

  /** The approved items of a training, or of all, as the text of a source file. */
  async function exportApprovedContent(module?: AiContentModuleId | ""): Promise<string> {
    const rows = await loadGeneratedContent({ module, status: "approved" });
    if (rows.length === 0) return "// 没有已批准的内容可导出";
    return [
      "// AI 生成内容导出",
      `// 模块: ${module || "all"}`,
      `// 数量: ${rows.length}`,
      `// 导出时间: ${new Date(deps.now()).toISOString()}`,
      "// 审核状态: 全部已批准",
      "",
      JSON.stringify(
        rows.map(({ content }) => content),
        null,
        2,
      ),
    ].join("\n");
  }

  return {
    generateContent,
    loadGeneratedContent,
    getContentStats,
    exportApprovedContent,
    approveContent: review("approved"),
    rejectContent: review("rejected"),
    updateContentItem: (id: string, content: ContentItem) =>
      isDone(table().update({ content }).eq("id", id).select("id")),
    deleteContentItem: (id: string) => isDone(table().delete().eq("id", id).select("id")),
  };
}

export type ContentGenerationService = ReturnType<typeof createContentGenerationService>;
