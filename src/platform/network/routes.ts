import type { PhoneOrigins } from "@/core/native";

const ROUTED_PREFIXES = ["/api", "/auth/v1", "/rest/v1", "/storage/v1", "/realtime/v1"] as const;
const SIGNED_UPLOAD_PATH = "/api/uploads/sign";

const isRoutedPath = (path: string): boolean =>
  ROUTED_PREFIXES.some((prefix) => path === prefix || path.startsWith(`${prefix}/`));

/** Which requests of the phone application go to the production origin, and under which address. */
export function createRoutes({ localOrigin, productionOrigin }: PhoneOrigins) {
  /** Resolved against the origin, not against the page's own path. */
  const toAbsoluteUrl = (resource: RequestInfo | URL): URL =>
    new URL(typeof resource === "object" && "url" in resource ? resource.url : String(resource), localOrigin);

  return {
    prefixes: ROUTED_PREFIXES,
    toAbsoluteUrl,

    routeUrl(resource: RequestInfo | URL): string | undefined {
      const url = toAbsoluteUrl(resource);
      if (url.origin === localOrigin && isRoutedPath(url.pathname)) {
        return productionOrigin + url.pathname + url.search + url.hash;
      }
      return url.origin === productionOrigin ? url.href : undefined;
    },

    isSignedUploadRequest: ({ origin, pathname }: URL): boolean =>
      [localOrigin, productionOrigin].includes(origin) && pathname === SIGNED_UPLOAD_PATH,
  };
}
