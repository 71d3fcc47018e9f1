import { useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import type { GEFCallbacks, GEFSessionConfig } from "../types";
import { createGEFSession, type GEFSessionOptions } from "./createGEFSession";
import type { GEFSession, GEFSessionState } from "./sessionState";

/** One session for as long as the component lives. It keeps the configuration that it was mounted with. */
export function useGEFSession(
  config: GEFSessionConfig,
  callbacks: GEFCallbacks,
  options: GEFSessionOptions,
): [GEFSession, GEFSessionState] {
  const latestCallbacks = useRef(callbacks);
  useLayoutEffect(() => {
    latestCallbacks.current = callbacks;
  });
  const [session] = useState(() => createGEFSession(config, () => latestCallbacks.current, options));
  return [session, useSyncExternalStore(session.subscribe, session.getState)];
}
