import { getNativePlatform, type PhoneOrigins } from "@/core/native";
import { createRoutes } from "./routes";
import { createUploadRewrite } from "./signedUploads";

const TRANSPORT = "NativeHttp";

/** The page as the shell prepares it: with native requests on, `fetch` is the shell's own and no longer the web view's. */
export type ShellPage = Pick<Window, "location"> & {
  fetch: typeof fetch;
  XMLHttpRequest?: typeof XMLHttpRequest;
  /** The web view's own request function. */
  __APHASIA_WEB_VIEW_FETCH__?: typeof fetch;
  /** Only on Android. */
  __APHASIA_NATIVE_HTTP__?: { isEnabled?(): boolean };
  __APHASIA_APP_STORE_RUNTIME__?: Readonly<{ installed: boolean }>;
};

/**
 * Runs once, before any other script of the page. The shell serves the application to itself, where no backend answers:
 * the application asks its own origin, as in a browser, and the requests go to the production origin.
 */
export function installAphasiaAppStoreRuntime(page: ShellPage, origins: PhoneOrigins): void {
  const platform = getNativePlatform();
  if (page.location.origin !== origins.localOrigin || !platform) return;
  if (page.__APHASIA_APP_STORE_RUNTIME__?.installed) return;

  const shellFetch = page.fetch.bind(page);
  const webViewFetch = page.__APHASIA_WEB_VIEW_FETCH__?.bind(page);
  const nativeHttpEnabled =
    platform === "ios" ? webViewFetch !== undefined : page.__APHASIA_NATIVE_HTTP__?.isEnabled?.() === true;
  const routes = createRoutes(origins);
  const rewriteSignedUploadResponse = createUploadRewrite(origins);

  async function aphasiaStoreFetch(resource: RequestInfo | URL, options?: RequestInit): Promise<Response> {
    const url = routes.toAbsoluteUrl(resource);
    const route = routes.routeUrl(resource);
    if (route !== undefined) {
      const request = isPreparedRequest(resource) ? await readdress(resource, route, options) : route;
      const response = await shellFetch(request, options);
      return routes.isSignedUploadRequest(url) ? rewriteSignedUploadResponse(response) : response;
    }
    const isForWebView = /^(blob|data):$/.test(url.protocol) || url.origin !== origins.localOrigin;
    return (isForWebView && webViewFetch ? webViewFetch : shellFetch)(resource, options);
  }

  page.fetch = aphasiaStoreFetch;
  if (page.XMLHttpRequest) page.XMLHttpRequest = withRoutes(page.XMLHttpRequest, routes.routeUrl);
  page.__APHASIA_APP_STORE_RUNTIME__ = Object.freeze({
    installed: true,
    version: "1.0.0",
    mode: "storeRelease",
    productionOrigin: origins.productionOrigin,
    privateUploadOrigin: origins.privateUploadOrigin,
    localOrigin: origins.localOrigin,
    routedPrefixes: [...routes.prefixes],
    transport: TRANSPORT,
    nativeHttpEnabled,
  });
  if (!nativeHttpEnabled) {
    console.error(`[AphasiaStoreRuntime] ${TRANSPORT} is not enabled; production API calls will fail.`);
  }
}

const isPreparedRequest = (resource: RequestInfo | URL): resource is Request =>
  typeof resource === "object" && "url" in resource;

/** The same request to another address. */
async function readdress(request: Request, url: string, options?: RequestInit): Promise<Request> {
  // Read whole: its body is a stream by now, which web views send over few connections and native layers over none.
  const body = options?.body ? undefined : await request.arrayBuffer();
  const { method, headers, mode, credentials, cache, redirect, referrer } = request;
  const { referrerPolicy, integrity, keepalive, signal } = request;
  return new Request(url, {
    ...{ method, headers, mode, credentials, cache, redirect, referrer },
    ...{ referrerPolicy, integrity, keepalive, signal },
    body: body?.byteLength ? body : undefined,
  });
}

function withRoutes(
  PlatformRequest: typeof XMLHttpRequest,
  routeUrl: (url: string | URL) => string | undefined,
): typeof XMLHttpRequest {
  return new Proxy(PlatformRequest, {
    construct(Target, given, NewTarget) {
      const request: XMLHttpRequest = Reflect.construct(Target, given, NewTarget);
      const open = request.open.bind(request) as (...args: unknown[]) => void;
      request.open = function aphasiaStoreOpen(method: string, url: string | URL, ...more: unknown[]) {
        open(method, routeUrl(url) ?? url, ...more);
      };
      return request;
    },
  });
}
