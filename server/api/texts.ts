import { Refusal } from "../reply";
import type { TextService } from "../settings";
import type { ApiCall } from "./endpoint";
import { passOn } from "./passOn";

const TIMEOUT_MS = 120_000;
/** Twenty practice items in two scripts are the longest answer that anybody asks for. */
const MAX_TOKENS = 8192;
const TEXTS_AN_HOUR = 600;
const HOUR_MS = 3_600_000;

/** Callers by the start of their hour, oldest first. */
const hours = new Map<string, { startedAt: number; texts: number }>();

/** Guests may ask, too, and the operator pays. */
function countText(caller: string) {
  const now = Date.now();
  for (const [name, { startedAt }] of hours) {
    if (now - startedAt < HOUR_MS) break;
    hours.delete(name);
  }
  const hour = hours.get(caller) ?? { startedAt: now, texts: 0 };
  hours.set(caller, hour);
  hour.texts += 1;
  if (hour.texts > TEXTS_AN_HOUR) throw new Refusal(429, "这一小时里请求过多，请稍后再试");
}

/** Statuses that say something about this one request; any other is between the operator and the service. */
const ABOUT_THE_REQUEST = [400, 413, 422, 429];

let lastFault = "";
function report(fault: string) {
  if (fault && fault !== lastFault) console.error(`[server] The text service ${fault}.`);
  lastFault = fault;
}

/** Has a language model answer: the operator's own service, or any with the usual chat interface. */
export async function writeText(call: ApiCall) {
  if (call.servicesOrigin) return passOn(call, call.servicesOrigin);
  if (!call.texts) throw new Refusal(503, "AI 文本服务尚未设置（CHAT_URL）");
  const { messages, temperature, response_format, capability } = call.body;
  if (!Array.isArray(messages) || messages.length === 0) throw new Refusal(400, "请求中没有对话内容");
  countText(call.caller);

  const { model, pictureModel } = call.texts;
  const request = { model: capability === "vision" ? pictureModel : model, messages };
  let answer = await ask(call.texts, call.signal, {
    ...request,
    temperature,
    response_format,
    max_tokens: MAX_TOKENS,
  });
  // Models differ in which of the finer wishes they take, and some know the limit under its newer name only.
  if (answer.status === 400) {
    answer = await ask(call.texts, call.signal, { ...request, max_completion_tokens: MAX_TOKENS });
  }
  const { status, text } = answer;
  if (status !== 200) {
    const isPassedOn = ABOUT_THE_REQUEST.includes(status);
    // What it says beside the status may repeat the key.
    const isKeyRefused = status === 401 || status === 403;
    if (!isPassedOn) report(isKeyRefused ? "refuses CHAT_KEY" : `answers ${status}`);
    throw new Refusal(
      isPassedOn ? status : 502,
      isKeyRefused ? "AI 文本服务不接受设置的密钥（CHAT_KEY）" : "AI 文本服务没有接受请求，请稍后重试",
    );
  }
  const content = readContent(text);
  if (content === undefined) {
    report("answers something else than a chat completion: check CHAT_URL");
    throw new Refusal(502, "AI 文本服务返回了无效的内容");
  }
  report("");
  return { body: { choices: [{ message: { content } }] } };
}

async function ask({ url, key }: TextService, signal: AbortSignal, body: object) {
  try {
    const response = await fetch(url, {
      method: "POST",
      headers: { "Content-Type": "application/json", ...(key && { Authorization: `Bearer ${key}` }) },
      body: JSON.stringify(body),
      signal: AbortSignal.any([signal, AbortSignal.timeout(TIMEOUT_MS)]),
    });
    return { status: response.status, text: await response.text() };
  } catch {
    if (!signal.aborted) report("can't be reached");
    throw new Refusal(502, "AI 文本服务暂时无法连接，请稍后重试");
  }
}

/** Empty when the model said nothing; undefined when this is no answer of a model's. */
function readContent(text: string): string | undefined {
  try {
    const reply = JSON.parse(text) as { choices: { message: { content?: unknown } }[] };
    const content = reply.choices[0]!.message.content ?? "";
    return typeof content === "string" ? content : undefined;
  } catch {
    return undefined;
  }
}
