import { BACKEND_URL, resolveConfigValue } from "./values";

const ASSET_BASE =
  resolveConfigValue("ASSET_BASE_URL").replace(/\/+$/, "") ||
  `${BACKEND_URL}/storage/v1/object/public/app-assets`;

/** Turns a content path such as "/images/cup.jpg" into an address on the asset host. */
export function resolveAssetUrl(path: string): string {
  if (!path || /^(http|data:|blob:)/.test(path)) return path;
  return `${ASSET_BASE}/${path.replace(/^\/(images\/)?/, "")}`;
}
