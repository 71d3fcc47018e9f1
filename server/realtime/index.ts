import type { IncomingMessage, Server, ServerResponse } from "node:http";
import type { Duplex } from "node:stream";
import { type WebSocket, WebSocketServer } from "ws";
import type { Database } from "../database";
import type { Operator } from "../operator";
import { bearerToken, GUEST_LIMIT, Refusal, readBody } from "../reply";
import { readClaims } from "../signatures";
import { createChannels } from "./channels";
import { followInserts } from "./feed";
import { isObject, readFrame, type Version, writeFrame } from "./frames";
import { createPace } from "./pace";
import { type Account, type Admit, createPeer, REFUSED } from "./peer";

export type Realtime = {
  /** Broadcasts by an ordinary request; false when the path is none of these. */
  answer(request: IncomingMessage, response: ServerResponse, path: string): Promise<boolean>;
  close(): void;
};

const SOCKET_PATH = "/realtime/v1/websocket";
const BROADCAST_PATH = /^\/realtime\/v1\/api\/broadcast(?:\/(.+)\/events\/(.+))?$/;

/** A phone that lost its network never says so: who doesn't answer between two beats is gone. */
const BEAT_MS = 15_000;
/** The largest that a page sends: an event with all that somebody said about a picture, and a token beside it. */
const LONGEST_MESSAGE = 64 * 1024;
/** Of a client that reads more slowly than the others write. */
const MOST_UNSENT = 4 * GUEST_LIMIT;

/** The live side of the backend: private channels with broadcast, presence and a feed of new rows. */
export async function openRealtime(http: Server, database: Database, operator: Operator): Promise<Realtime> {
  const channels = createChannels();
  const pace = createPace();
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LONGEST_MESSAGE });
  const peers = new Map<WebSocket, ReturnType<typeof createPeer>>();
  const silent = new Set<WebSocket>();

  async function isAdmitted({ userId, sessionId }: Account, topic: string): Promise<boolean> {
    const [answer] = await database.sql<{ admitted: boolean }>(
      "select realtime.admits($1, $2) and exists (select from auth.sessions where id = $3) as admitted",
      [userId, topic.replace(/^realtime:/, ""), sessionId],
    );
    return answer?.admitted === true;
  }

  const admit: Admit = async (token, topic) => {
    const userId = typeof token === "string" ? await operator.callerId(token) : null;
    if (!userId) return null;
    const { session_id: sessionId, exp } = readClaims(token as string);
    const account = { userId, sessionId, expiresAt: exp * 1000 };
    await pace(userId);
    return (await isAdmitted(account, topic)) ? account : null;
  };

  function serve(socket: WebSocket, version: Version) {
    const peer = createPeer(channels, { admit, pace }, (message) => {
      const frame = writeFrame(message, version);
      if (!frame || socket.readyState !== socket.OPEN) return;
      if (socket.bufferedAmount > MOST_UNSENT) socket.terminate();
      else socket.send(frame.data, { binary: frame.binary });
    });
    peers.set(socket, peer);

    let turn = Promise.resolve();
    let waiting = 0;
    socket.on("message", (data, isBinary) => {
      // Whoever sends faster than the answers come has to wait, not everybody else.
      socket.pause();
      waiting += 1;
      turn = turn
        .then(() => peer.receive(readFrame(data as Buffer, isBinary)))
        .catch(() => socket.close(1007, "malformed frame"))
        .then(() => {
          waiting -= 1;
          if (waiting === 0) socket.resume();
        });
    });
    socket.on("pong", () => silent.delete(socket));
    // The close that follows says enough.
    socket.on("error", () => {});
    socket.on("close", () => {
      peers.delete(socket);
      silent.delete(socket);
      turn = turn.then(peer.leaveAll);
    });
  }

  const upgrade = (request: IncomingMessage, connection: Duplex, head: Buffer) => {
    // Nobody else listens from here on, and an unheard error would end the whole server.
    connection.on("error", () => {});
    const [path, query] = (request.url ?? "").split("?");
    if (path !== SOCKET_PATH) {
      // Live reload listens on the same port.
      if (http.listenerCount("upgrade") === 1) connection.end("HTTP/1.1 404 Not Found\r\n\r\n");
      return;
    }
    const version = new URLSearchParams(query).get("vsn") === "1.0.0" ? "1.0.0" : "2.0.0";
    sockets.handleUpgrade(request, connection, head, (socket) => serve(socket, version));
  };

  await followInserts(database, channels.announceInsert);
  await database.listen("access_changed", () => {
    for (const peer of peers.values()) void peer.review(isAdmitted);
  });
  const beat = setInterval(() => {
    for (const [socket, peer] of peers) {
      peer.expire(Date.now());
      if (silent.has(socket)) socket.terminate();
      silent.add(socket);
      socket.ping();
    }
  }, BEAT_MS);
  http.on("upgrade", upgrade);

  return {
    async answer(request, response, path) {
      const match = BROADCAST_PATH.exec(path);
      if (!match || request.method !== "POST") return false;
      const [, topic, event] = match;
      const body = await readPayload(request);
      const messages = topic ? [{ topic, event, payload: body }] : listOf(body);
      for (const { topic, event, payload } of messages) {
        const name = `realtime:${topic}`;
        if (!(await admit(bearerToken(request), name))) throw new Refusal(403, REFUSED);
        channels.broadcast(name, event, payload);
      }
      response.writeHead(202).end();
      return true;
    },
    close() {
      clearInterval(beat);
      http.off("upgrade", upgrade);
      for (const socket of peers.keys()) socket.close(1001, "the server stops");
    },
  };
}

async function readPayload(request: IncomingMessage): Promise<unknown> {
  const body = await readBody(request, LONGEST_MESSAGE);
  if (request.headers["content-type"] === "application/octet-stream") return body;
  try {
    return JSON.parse(body.toString());
  } catch {
    throw new Refusal(400, "The body is no JSON");
  }
}

/** What the client library sends for a channel that it has not joined yet. */
function listOf(body: unknown): Record<string, unknown>[] {
  const messages = isObject(body) ? body.messages : null;
  if (!Array.isArray(messages) || !messages.every(isObject)) throw new Refusal(400, "No messages");
  return messages;
}
