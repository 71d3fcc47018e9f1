import { useEffect, useState } from "react";
import { isRoomConnected } from "../room/roomConnection";
import type { CloudRoomState } from "../types";

/** Whoever reloads the page, or comes into a tunnel, is back by then. */
const ABSENCE_MS = 10_000;

/** Whether the guide was in the room and has left it, as far as a device can tell that is in it. */
export function useGuideGone({ presence, selection, statusText }: CloudRoomState): boolean {
  const isHere = presence.therapistOnline;
  const [wasHere, setWasHere] = useState(false);
  const [isGone, setGone] = useState(false);
  const isAway = !isHere && (wasHere || selection.itemIds.length > 0) && isRoomConnected({ statusText });
  useEffect(() => {
    if (isHere) setWasHere(true);
  }, [isHere]);
  useEffect(() => {
    if (!isAway) return;
    const timer = setTimeout(setGone, ABSENCE_MS, true);
    return () => {
      clearTimeout(timer);
      setGone(false);
    };
  }, [isAway]);
  return isGone;
}
