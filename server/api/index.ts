/*
 * Answers one call to the API: it finds the endpoint by its path, checks method and token, reads
 * the body and sends what the endpoint's run returns as JSON. The token comes before the body, so
 * a call that is refused for its token is never read in. Refusals are thrown and not caught here,
 * so whoever calls answerApi has to answer them.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import { addressOf, callerOf } from "../caller";
import type { Operator } from "../operator";
import {
  BODY_LIMIT,
  bearerToken,
  GUEST_LIMIT,
  parseObject,
  RECORDING_LIMIT,
  Refusal,
  sendJson,
} from "../reply";
import { takeIn } from "../takeIn";
import type { ApiContext, Endpoint } from "./endpoint";
import { PASSWORD_ENDPOINTS } from "./passwords";
import { SERVICE_ENDPOINTS } from "./services";
import { STATE_ENDPOINT } from "./state";
import { UPLOAD_ENDPOINTS } from "./uploads";

const ENDPOINTS: Record<string, Endpoint> = {
  ...PASSWORD_ENDPOINTS,
  ...UPLOAD_ENDPOINTS,
  ...SERVICE_ENDPOINTS,
  "/api/ai/state": STATE_ENDPOINT,
};

export async function answerApi(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  context: ApiContext,
) {
  // 404 tells the client that an endpoint doesn't exist here, so only an unknown path may answer it.
  const endpoint = Object.hasOwn(ENDPOINTS, path) ? ENDPOINTS[path] : undefined;
  if (!endpoint) return sendJson(response, 404, { error: "Not found" });
  const { method = "POST" } = endpoint;
  if (request.method !== method) {
    response.setHeader("Allow", method);
    throw new Refusal(405, `请使用 ${method} 请求`);
  }
  const callerId = await identify(request, endpoint, context.operator);
  const left = new AbortController();
  response.once("close", () => {
    // A response also closes after it was sent in full; only one cut off before that ends the
    // work.
    if (!response.writableFinished) left.abort();
  });
  const caller = callerOf(request, callerId);
  // The limit depends on who calls, so this has to follow identify.
  const limit = limitOf(endpoint, callerId);
  const sent = method === "GET" ? Buffer.alloc(0) : await takeIn(request, response, caller, limit);
  const call = { ...context, path, callerId, caller, address: addressOf(request), sent, signal: left.signal };
  const answer = endpoint.takesRecordings
    ? await endpoint.run(call)
    : await endpoint.run({ ...call, body: method === "GET" ? {} : parseObject(sent) });
  sendJson(response, answer.status ?? 200, answer.body);
}

function limitOf({ takesRecordings }: Endpoint, callerId: string | null): number {
  if (takesRecordings) return RECORDING_LIMIT;
  return callerId === null ? GUEST_LIMIT : BODY_LIMIT;
}

async function identify(request: IncomingMessage, { token: needed }: Endpoint, operator: Operator) {
  const token = bearerToken(request);
  const callerId = token ? await operator.callerId(token) : null;
  // Both no token and an unknown one give null here, so a guest's endpoint has to look at the
  // token to tell them apart.
  if (needed === "guest" ? token && !callerId : !callerId) {
    throw new Refusal(
      401,
      needed === "administrator" ? "需要管理员登录后才能处理密码重置。" : "登录已失效，请重新登录",
    );
  }
  // callerId can't be null here: the check above has thrown for that.
  if (needed === "administrator" && !(await operator.isAdmin(callerId!))) {
    throw new Refusal(403, "仅限管理员操作");
  }
  return callerId;
}
