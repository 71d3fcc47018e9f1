import { useCallback, useEffect, useState } from "react";

const SETTLE_MS = 1000;

/**
 * A card that leaves by itself may do so under a finger on its way to "next": what then takes the card's place takes no
 * press until that finger has come down, and its answers look like it. `className` belongs on its holder.
 */
export function useSettling() {
  const [since, setSince] = useState(0);
  useEffect(() => {
    if (!since) return;
    const timer = setTimeout(() => setSince(0), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [since]);
  return {
    settle: useCallback(() => setSince(Date.now()), []),
    className: since ? "pointer-events-none [&_:is([data-answers],[data-dock])]:opacity-60" : "",
  };
}
