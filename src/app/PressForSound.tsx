import { useEffect, useSyncExternalStore } from "react";
import { sharedAudio, useLanguage } from "@/core";

/** Opens the sound at the first press, and asks for one where something is to be heard before that. */
export function PressForSound() {
  const { isCantonese } = useLanguage();
  const isPressNeeded = useSyncExternalStore(sharedAudio.subscribe, sharedAudio.isPressNeeded);
  useEffect(() => sharedAudio.openAtPress(), []);
  return (
    <div role="status" className="pointer-events-none fixed inset-x-0 top-2 z-[60] grid justify-items-center">
      {isPressNeeded && (
        <p className="rounded-control bg-brand px-5 py-3 font-bold text-white shadow-float">
          {isCantonese ? "撳一下，就聽到" : "点一下，就能听到"}
        </p>
      )}
    </div>
  );
}
