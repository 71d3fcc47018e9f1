import type { IncomingMessage, ServerResponse } from "node:http";
import { callerOf } from "../caller";
import type { Operator } from "../operator";
import { bearerToken, GUEST_LIMIT, parseObject, Refusal, readBody, sendJson } from "../reply";
import type { ApiContext, Endpoint } from "./endpoint";
import { PASSWORD_ENDPOINTS } from "./passwords";
import { SERVICE_ENDPOINTS } from "./services";
import { UPLOAD_ENDPOINTS } from "./uploads";

const ENDPOINTS: Record<string, Endpoint> = {
  ...PASSWORD_ENDPOINTS,
  ...UPLOAD_ENDPOINTS,
  ...SERVICE_ENDPOINTS,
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
  if (request.method !== "POST") {
    response.setHeader("Allow", "POST");
    throw new Refusal(405, "请使用 POST 请求");
  }
  const callerId = await identify(request, endpoint, context.operator);
  const isLimited = callerId === null && !endpoint.takesRecordings;
  const body = parseObject(await readBody(request, isLimited ? GUEST_LIMIT : undefined));
  const answer = await endpoint.run({
    ...context,
    path,
    body,
    callerId,
    caller: callerOf(request, callerId),
  });
  sendJson(response, answer.status ?? 200, answer.body);
}

async function identify(request: IncomingMessage, { token: needed }: Endpoint, operator: Operator) {
  const token = bearerToken(request);
  const callerId = token ? await operator.callerId(token) : null;
  if (needed === "guest" ? token && !callerId : !callerId) {
    throw new Refusal(
      401,
      needed === "administrator" ? "需要管理员登录后才能处理密码重置。" : "登录已失效，请重新登录",
    );
  }
  if (needed === "administrator" && !(await operator.isAdmin(callerId!))) {
    throw new Refusal(403, "仅限管理员操作");
  }
  return callerId;
}
