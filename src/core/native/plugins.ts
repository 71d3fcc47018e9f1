/** What the application asks of the phone shell, beside recording and speaking (`src/speech`). */
export interface NativePlugins {
  App: AppPlugin;
  NativeHttp: HttpPlugin;
  NativeAppUpdater: AppUpdaterPlugin;
}

interface Subscription {
  remove(): unknown;
}

export interface AppPlugin {
  /** The package's identifier, build number and version name. */
  getInfo(): Promise<{ id: string; build: string; version: string }>;
  addListener(
    event: "appStateChange",
    listener: (state: { isActive: boolean }) => void,
  ): Promise<Subscription>;
  addListener(event: "backButton", listener: () => void): Promise<Subscription>;
  exitApp(): Promise<void>;
}

/** Sends requests past the web view, which would refuse answers from another origin. */
export interface HttpPlugin {
  get(request: {
    url: string;
    headers: Record<string, string>;
    connectTimeout: number;
    readTimeout: number;
    disableRedirects: boolean;
    responseType: "json";
  }): Promise<{ status: number; data: unknown }>;
}

/** Failures carry a `code`. */
export interface AppUpdaterPlugin {
  /** Downloads the package and checks it; `install` hands it to the phone. */
  download(request: { url: string; size: number; sha256: string; versionCode: number }): Promise<unknown>;
  install(): Promise<unknown>;
  status(): Promise<unknown>;
  cancel(): Promise<unknown>;
}

/** Listens to the phone until the returned function is called. A shell that can't tell is no failure. */
export function subscribeToPhone(register: () => Promise<Subscription>): () => void {
  const subscription = (async () => register())().catch(() => undefined);
  return () => void subscription.then((handle) => handle?.remove()).catch(() => {});
}
