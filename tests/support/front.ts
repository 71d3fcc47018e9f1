import { createServer, request } from "node:http";
import type { AddressInfo } from "node:net";

/** What stands between a device and the clinic's server, such as its proxy. */
export interface Front {
  origin: string;
  /** "silent": the machine is off, or far away. "refusing": the server behind it has stopped. */
  state: "open" | "silent" | "refusing";
  stop(): Promise<void>;
}

export async function standInFront(origin: string): Promise<Front> {
  const server = createServer((incoming, response) => {
    if (front.state === "silent") return;
    if (front.state === "refusing") return void response.writeHead(502).end("Bad Gateway");
    const { url, method, headers } = incoming;
    const forward = request(origin + url, { method, headers }, (answer) => {
      response.writeHead(answer.statusCode!, answer.headers);
      answer.pipe(response);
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
