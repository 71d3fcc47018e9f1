import { createServer, request } from "node:http";
import type { AddressInfo } from "node:net";
import { text } from "node:stream/consumers";

/** What stands between a device and the clinic's server, such as its proxy. */
export interface Front {
  origin: string;
  /**
   * "silent": the machine is off, or far away. "refusing": the server behind it has stopped. "updated": it has come back
   * with another version, in which every file has a new name.
   */
  state: "open" | "silent" | "refusing" | "updated";
  /** A file that even the new version lacks. */
  lacks?: string;
  stop(): Promise<void>;
}

const FILE = /(-[\w-]{8})\.(js|css)\b/g;

export async function standInFront(origin: string): Promise<Front> {
  const server = createServer((incoming, response) => {
    const { method, headers } = incoming;
    let url = incoming.url!;
    const isNew = front.state === "updated";
    if (front.state === "silent") return;
    if (front.state === "refusing") return void response.writeHead(502).end("Bad Gateway");
    if (isNew && url.startsWith("/assets/")) {
      const isGone = !url.includes("-new.") || (front.lacks && url.includes(front.lacks));
      if (isGone) return void response.writeHead(404).end("Not found");
      url = url.replace("-new.", ".");
    }
    const asked = { method, headers: { ...headers, "accept-encoding": "identity" } };
    const forward = request(origin + url, asked, async (answer) => {
      const type = String(answer.headers["content-type"]);
      if (!isNew || !/html|javascript|css/.test(type)) {
        response.writeHead(answer.statusCode!, answer.headers);
        return answer.pipe(response);
      }
      const renamed = (await text(answer)).replace(FILE, "$1-new.$2");
      response.writeHead(answer.statusCode!, { "content-type": type, "cache-control": "no-cache" });
      response.end(renamed);
    });
    forward.on("error", () => response.destroy());
    incoming.pipe(forward);
  });
  await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
  const front: Front = {
    origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    state: "open",
    async stop() {
      server.closeAllConnections();
      await new Promise((done) => server.close(done));
    },
  };
  return front;
}

/** Whether the page on screen is that of the new version. */
export const NEW_VERSION = 'script[src*="-new."]';
