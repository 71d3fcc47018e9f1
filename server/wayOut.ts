import { networkInterfaces } from "node:os";
import type { Dispatcher } from "undici";

type Environment = Record<string, string | undefined>;

/** A proxy would look for these on a machine of its own. */
function isHere({ hostname }: URL): boolean {
  const host = hostname.replace(/^\[|\]$/g, "");
  const own = Object.values(networkInterfaces()).flatMap((cards) => cards ?? []);
  return (
    /^(127\.|0\.0\.0\.0$|::1?$|(.+\.)?localhost$)/.test(host) || own.some(({ address }) => address === host)
  );
}

/** Asks the internet in the way that this machine's environment names: in many clinics no other one is open. */
export function createWayOut(env: Environment): typeof fetch {
  const read = (name: string) => env[name.toLowerCase()] || env[name] || "";
  const [httpProxy, httpsProxy] = ["HTTP_PROXY", "HTTPS_PROXY"].map((name) =>
    // Other programs take "proxy:8080", too.
    read(name).replace(/^(?!$|[a-z0-9]+:\/\/)/i, "http://"),
  );
  if (!httpProxy && !httpsProxy) return (...asked) => fetch(...asked);
  const noProxy = read("NO_PROXY");
  let dispatcher: Dispatcher | undefined;
  return (async (address: string, init: object) => {
    if (isHere(new URL(address))) return fetch(address, init);
    // It takes a tenth of a second to load.
    const undici = await import("undici");
    // Most proxies open a tunnel for https alone.
    dispatcher ??= new undici.EnvHttpProxyAgent({ httpProxy, httpsProxy, noProxy, proxyTunnel: false });
    return undici.fetch(address, { ...init, dispatcher });
  }) as typeof fetch;
}

let wayOut: typeof fetch | undefined;
export const fetchOutside: typeof fetch = (...asked) => {
  wayOut ??= createWayOut(process.env);
  return wayOut(...asked);
};
