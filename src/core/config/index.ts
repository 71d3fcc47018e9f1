export { getApiAuthHeaders, signalSessionExpired } from "./apiAuth";
export { resolveAssetUrl } from "./assets";
export { AUTH_SESSION_KEY, type BackendClient, backendClient } from "./client";
export { type DeviceStore, getDeviceStore } from "./deviceStore";
export { AUTH_EMAIL_DOMAIN, BACKEND_URL, IS_BACKEND_CONFIGURED, resolveConfigValue } from "./values";
