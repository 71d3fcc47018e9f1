import { SERVER_FULL, watchForFullServer } from "./config";
import { getLanguagePreference } from "./locale";

/**
 * Begins to listen to the server. A failure afterwards has the reason that the page gives; but where the server had no
 * room, that is it, and not the user's network.
 */
export function followServer(): (reason: string) => string {
  const isServerFull = watchForFullServer();
  return (reason) =>
    isServerFull() ? SERVER_FULL[getLanguagePreference().uiLanguage === "zh-HK" ? 1 : 0] : reason;
}
