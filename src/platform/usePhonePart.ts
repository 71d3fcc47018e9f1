import { type ComponentType, useLayoutEffect, useState } from "react";

/**
 * A component that only the phone application has: browsers never load it, and phones load it from themselves. Nothing
 * while it is on its way; `Fallback` should it never come. Both arguments stay the same.
 */
export function usePhonePart<Props>(
  load: () => Promise<ComponentType<Props>>,
  Fallback: ComponentType<Props>,
): ComponentType<Props> | undefined {
  const [loaded, setLoaded] = useState<{ Part: ComponentType<Props> }>();
  useLayoutEffect(() => {
    load().then(
      (Part) => setLoaded({ Part }),
      (error) => {
        console.error("[Platform] A part of the phone application could not be loaded:", error);
        setLoaded({ Part: Fallback });
      },
    );
  }, [load, Fallback]);
  return loaded?.Part;
}
