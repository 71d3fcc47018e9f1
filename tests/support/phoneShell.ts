import type { Page } from "playwright-core";

/** A request that left the page through the phone's own HTTP layer. */
interface CarriedRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  body: string;
}

interface PhoneShellState {
  platform: "android" | "ios";
  app: { id: string; build: string; version: string };
  /** What the download origin answers when the shell asks it for the update manifest. */
  manifest: { status: number; data?: unknown };
  /** What the updater says of itself. */
  install: { phase: string; progress: number; error?: string };
  /** Errors of the updater's operations, by name. */
  refusals: Record<string, string>;
}

export interface PhoneShell extends PhoneShellState {
  /** Calls to plugins that do something, oldest first. */
  calls: unknown[];
  carried: CarriedRequest[];
  /** An event of the phone, such as its back button. */
  emit(event: "appStateChange" | "backButton", detail?: object): Promise<void>;
}

type Answer = { result?: unknown; code?: string };

declare global {
  interface Window {
    askPhone(name: string, argument?: unknown): Promise<Answer>;
    phoneListeners: Map<string, Set<(detail?: object) => void>>;
  }
}

/** Sends what the page hands over, as a phone does: past the web view and its rules on origins. */
async function carry({ url, method, headers, body }: CarriedRequest) {
  const isBodyless = method === "GET" || method === "HEAD";
  const bytes = isBodyless ? undefined : Buffer.from(body, "latin1");
  const answer = await fetch(url, { method, headers, body: bytes });
  const text = Buffer.from(await answer.arrayBuffer()).toString("latin1");
  return { status: answer.status, statusText: answer.statusText, headers: [...answer.headers], text };
}

/** Puts a phone shell around a page that is about to be opened. What it says can be changed at any time. */
export async function putIntoPhone(page: Page, state: PhoneShellState): Promise<PhoneShell> {
  const shell: PhoneShell = {
    ...state,
    calls: [],
    carried: [],
    async emit(event, detail) {
      await page.evaluate(
        ([name, data]) => {
          for (const listener of window.phoneListeners.get(name) ?? []) listener(data);
        },
        [event, detail] as const,
      );
    },
  };
  const note = (name: string, argument?: unknown) =>
    void shell.calls.push(argument === undefined ? name : [name, argument]);
  const operations: Record<string, (argument: unknown) => unknown> = {
    getInfo: () => shell.app,
    getManifest: (request) => {
      note("getManifest", request);
      return shell.manifest;
    },
    status: () => shell.install,
    carry: (request) => {
      shell.carried.push(request as CarriedRequest);
      return carry(request as CarriedRequest);
    },
  };
  await page.exposeFunction("askPhone", async (name: string, argument?: unknown): Promise<Answer> => {
    const operation = operations[name];
    if (!operation) note(name, argument);
    const code = shell.refusals[name];
    return code ? { code } : { result: await operation?.(argument) };
  });
  await page.addInitScript(installBridge, state.platform);
  return shell;
}

/** Runs in the page before any of its scripts. */
export function installBridge(platform: string): void {
  window.phoneListeners = new Map();
  const ask = async (name: string, argument?: unknown) => {
    const { result, code } = await window.askPhone(name, argument);
    if (code) throw Object.assign(new Error(name), { code });
    return result;
  };
  const operation = (name: string) => (argument?: unknown) => ask(name, argument);
  const webViewFetch = window.fetch.bind(window);

  Object.assign(window, {
    __APHASIA_NATIVE_SHELL__: {
      getPlatform: () => platform,
      isNativePlatform: () => true,
      Plugins: {
        App: {
          getInfo: operation("getInfo"),
          exitApp: operation("exitApp"),
          async addListener(event: string, listener: () => void) {
            const listeners = window.phoneListeners.get(event) ?? new Set();
            window.phoneListeners.set(event, listeners.add(listener));
            return { remove: () => listeners.delete(listener) };
          },
        },
        NativeHttp: { get: operation("getManifest") },
        NativeAppUpdater: {
          download: operation("download"),
          install: operation("install"),
          status: operation("status"),
          cancel: operation("cancel"),
        },
      },
    },
    __APHASIA_WEB_VIEW_FETCH__: webViewFetch,
    __APHASIA_NATIVE_HTTP__: { isEnabled: () => true },
    async fetch(resource: RequestInfo, options?: RequestInit) {
      const request = new Request(resource, options);
      // The shell itself answers for the application's own files.
      if (new URL(request.url).origin === location.origin) return webViewFetch(request);
      const bytes = new Uint8Array(await request.arrayBuffer());
      const body = Array.from(bytes, (byte) => String.fromCharCode(byte)).join("");
      const { url, method } = request;
      const answer = (await ask("carry", {
        ...{ url, method, body },
        headers: Object.fromEntries(request.headers),
      })) as { status: number; statusText: string; headers: [string, string][]; text: string };
      const content = Uint8Array.from(answer.text, (sign) => sign.charCodeAt(0));
      const isEmpty = [204, 205, 304].includes(answer.status);
      return new Response(isEmpty ? null : content, answer);
    },
  });
}
