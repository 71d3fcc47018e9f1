import { inEitherScript } from "../eitherScript";

/** Fields that hold recognized text, and fields that may hold such fields further down. */
const TEXT_FIELDS = ["text", "transcript", "transcription", "sentence", "raw_text"] as const;
const CONTAINERS = ["transcriptions", "transcripts", "sentences", "results", "data", "output"] as const;

export type AsrResponse = Record<string, unknown>;

const toObject = (value: unknown): AsrResponse =>
  value && typeof value === "object" ? (value as AsrResponse) : {};

const toText = (value: unknown): string => (typeof value === "string" ? value.trim() : "");

function collectTexts(value: unknown): string[] {
  if (Array.isArray(value)) return value.flatMap(collectTexts);
  if (!value || typeof value !== "object") return [];
  const reply = value as AsrResponse;
  return [
    ...TEXT_FIELDS.map((field) => toText(reply[field])).filter(Boolean),
    ...CONTAINERS.flatMap((field) => collectTexts(reply[field])),
  ];
}

/** The services behind the endpoint lay out their replies differently; some say the same piece twice. */
export function extractAsrText(reply: unknown): string {
  return [...new Set(collectTexts(reply))].join("").trim();
}

/** A recognizer that is a language model may answer for itself. Those are no words of the learner's. */
export const speaksOfItself = inEitherScript(
  "作为(?:一个|一名|一款)?(?:AI|人工智能|.{0,2}语言模型)",
  "(?:无法|不能|没法)(?:识别|处理|完成|满足|转写|转录|听取|访问|分析)[^，。！？]{0,6}(?:音频|录音|语音|请求)",
  "音频(?:文件)?[中里]?(?:没有|无|为空|未)",
  "as an ai|language model|sorry,? (?:but )?i (?:can['’]?t|cannot|am unable)",
);

export async function readAsrReply(response: Response): Promise<AsrResponse> {
  const body = await response.text();
  if (!body) return {};
  try {
    return toObject(JSON.parse(body));
  } catch {
    return { raw: body };
  }
}

/** Why the service finished its task but has no result to show; empty when it names no reason. */
export function getFetchError(reply: AsrResponse): string {
  const errors = reply.transcriptionFetchErrors;
  if (!Array.isArray(errors) || errors.length === 0) return "";
  const { message, error, status } = toObject(errors[0]);
  return `ASR transcription result fetch failed: ${message || error || status || "unknown result fetch error"}`;
}

export type AsrStage = "ASR submit" | "ASR poll";

const ASR_RETRYABLE_STATUSES = [408, 429, 500, 502, 503, 504];

/** The service refused a request. */
export class AsrBffError extends Error {
  override readonly name = "AsrBffError";
  readonly retryable: boolean;
  /** The service works, and says that the recording is at fault. */
  readonly isUnplayable: boolean;

  constructor(
    readonly stage: AsrStage,
    readonly status: number,
    reply: AsrResponse,
  ) {
    const told = toText(reply.message) || toText(reply.error);
    const reason = told || `ASR BFF returned ${status}`;
    const { message, error, code } = toObject(reply.details);
    const details =
      [reply.details, message, error, code].map(toText).find(Boolean) ?? toText(reply.raw).slice(0, 160);
    super(`${stage}: ${reason}${details && ` (${details})`}`);
    this.isUnplayable = status === 400 && stage === "ASR submit" && told !== "";
    this.retryable = ASR_RETRYABLE_STATUSES.includes(status);
  }
}

/** How browsers and gateways word a trouble that may have passed a moment later. */
const PASSING_TROUBLE =
  /Failed to fetch|fetch failed|NetworkError|Load failed|other side closed|UND_ERR_SOCKET|timeout|aborted|Internal Server Error|502|503|504|429/i;

export function isRetryableAsrError(error: unknown): boolean {
  if (error instanceof AsrBffError) return error.retryable;
  return PASSING_TROUBLE.test(error instanceof Error ? error.message : String(error));
}

/** A service that is not set up, or does not let us in, will not change its mind within seconds. */
export const isAsrConfigurationError = (message: string): boolean =>
  /Forbidden origin|Unauthorized|No API key|API key not configured|DashScope.*key|401|403|not configured/i.test(
    message,
  );
