export { fetchFromApi, getApiAuthHeaders } from "./apiAuth";
export { resolveAssetUrl } from "./assets";
export {
  AUTH_SESSION_KEY,
  type BackendClient,
  backendClient,
  createBackendClient,
  withPatience,
} from "./client";
export { createId } from "./createId";
export { wait, withDeadline } from "./deadline";
export { createMemoryStore, type DeviceStore, getDeviceStore } from "./deviceStore";
export { CONNECTION_FAILURE, errorMessage, isConnectionFailure, ServiceFailure } from "./errorMessage";
export { SERVER_FULL, watchForFullServer } from "./fullServer";
export { isConnectionLost, signalSessionExpired } from "./renewal";
export {
  AUTH_EMAIL_DOMAIN,
  AVATAR_URL,
  BACKEND_URL,
  IS_BACKEND_CONFIGURED,
  resolveConfigValue,
} from "./values";
