import { Refusal } from "../reply";
import { countText } from "./allowance";
import { askService, quoteRefusal } from "./chatService";
import type { ApiCall, Endpoint } from "./endpoint";
import { passOn } from "./passOn";

/** Twenty practice items in two scripts are the longest answer that anybody asks for. */
const MAX_TOKENS = 8192;

/** Statuses that say something about this one request; any other is between the operator and the service. */
const ABOUT_THE_REQUEST = [400, 413, 422, 429];

let lastFault = "";
function report(fault: string) {
  if (fault && fault !== lastFault) console.error(`[server] The text service ${fault}.`);
  lastFault = fault;
}

let lastRefusal: { at: number; words: string } | undefined;

/** What the service has said last, beside a refusal. It may be about the operator's account, so it is for them alone. */
export const REFUSAL_ENDPOINT: Endpoint = {
  method: "GET",
  token: "administrator",
  run: async () => ({ body: lastRefusal ?? {} }),
};

/** Has a language model answer: the operator's own service, or any with the usual chat interface. */
export async function writeText(call: ApiCall) {
  const { texts } = call;
  if (call.servicesOrigin) return passOn(call, call.servicesOrigin);
  if (!texts) throw new Refusal(503, "AI 文本服务尚未设置（CHAT_URL）");
  const { messages, temperature, response_format, max_tokens, capability } = call.body;
  if (!Array.isArray(messages) || messages.length === 0) throw new Refusal(400, "请求中没有对话内容");
  countText(call);

  const request = {
    model: capability === "vision" ? texts.pictureModel : texts.model,
    messages,
    temperature,
    response_format,
    // Room that nobody asked for would be more than some models have.
    max_tokens: typeof max_tokens === "number" ? Math.min(max_tokens, MAX_TOKENS) : undefined,
  };
  const { status, text } = await askService(texts, request, call.signal).catch(() => {
    if (!call.signal.aborted) report("can't be reached");
    throw new Refusal(502, "AI 文本服务暂时无法连接，请稍后重试");
  });
  const content = status === 200 ? readContent(text) : undefined;
  if (content !== undefined) {
    report("");
    return { body: { choices: [{ message: { content } }] } };
  }

  const words = `${status} ${quoteRefusal(text, texts.key, messages)}`;
  lastRefusal = { at: Date.now(), words };
  if (status === 200) {
    report(`answers something else than a chat completion: check CHAT_URL (${words})`);
    throw new Refusal(502, "AI 文本服务返回了无效的内容");
  }
  const isKeyRefused = status === 401 || status === 403;
  report(`refuses ${isKeyRefused ? "CHAT_KEY" : "a request"} (${words})`);
  throw new Refusal(
    ABOUT_THE_REQUEST.includes(status) ? status : 502,
    isKeyRefused ? "AI 文本服务不接受设置的密钥（CHAT_KEY）" : "AI 文本服务没有接受请求，请稍后重试",
  );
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
