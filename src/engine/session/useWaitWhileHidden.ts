import { useEffect } from "react";
import type { GEFSession } from "./sessionState";

/**
 * Behind a call or in a pocket nobody hears what is asked, and its time must not run out as if they had. In a cloud room
 * the guide decides how to go on.
 */
export function useWaitWhileHidden(session: GEFSession, isInRoom: boolean): void {
  useEffect(() => {
    if (isInRoom) return;
    let isWaiting = false;
    const look = () => {
      if (document.hidden && !session.getState().isPaused) {
        session.pause();
        isWaiting = session.getState().isPaused;
      } else if (!document.hidden && isWaiting) {
        isWaiting = false;
        session.resume();
      }
    };
    document.addEventListener("visibilitychange", look);
    return () => document.removeEventListener("visibilitychange", look);
  }, [session, isInRoom]);
}
