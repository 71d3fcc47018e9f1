import type { IncomingMessage, ServerResponse } from "node:http";
import type { Operator } from "../operator";
import { bearerToken, GUEST_LIMIT, parseObject, Refusal, readBody, sendJson } from "../reply";
import type { ApiContext, Endpoint } from "./endpoint";
import { PASSWORD_ENDPOINTS } from "./passwords";
import { SERVICE_ENDPOINTS } from "./services";
import { stateEndpoint } from "./state";
import { UPLOAD_ENDPOINTS } from "./uploads";

const ENDPOINTS: Record<string, Endpoint> = {
  ...PASSWORD_ENDPOINTS,
  ...UPLOAD_ENDPOINTS,
  ...SERVICE_ENDPOINTS,
  "/api/ai/state": stateEndpoint(() => ({ speech: "none" })),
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
  const isLimited = callerId === null && !endpoint.takesRecordings;
  const sent = await readBody(request, isLimited ? GUEST_LIMIT : undefined);
  const body = method === "GET" ? {} : parseObject(sent);
  const gone = new AbortController();
  response.once("close", () => gone.abort());
  const caller = callerId ?? addressOf(request);
  const answer = await endpoint.run({ ...context, path, body, callerId, caller, signal: gone.signal });
  sendJson(response, answer.status ?? 200, answer.body);
}

/** A proxy on this machine names the caller last; anybody else could name whom they like. */
function addressOf({ socket, headers }: IncomingMessage): string {
  const address = socket.remoteAddress ?? "";
  const isProxy = /^(::1|(::ffff:)?127\.)/.test(address);
  return (
    (isProxy &&
      String(headers["x-forwarded-for"] ?? "")
        .split(",")
        .at(-1)!
        .trim()) ||
    address
  );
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
