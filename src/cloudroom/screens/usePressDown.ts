import { type MouseEvent, type PointerEvent, useRef } from "react";

/** A finger on a strip that is wider than the screen may be about to push it along. */
const mayScroll = ({ pointerType, currentTarget }: PointerEvent<HTMLElement>): boolean => {
  const strip = currentTarget.closest("[data-strip]");
  return pointerType === "touch" && strip !== null && strip.scrollWidth > strip.clientWidth;
};

/**
 * For a button that acts when it is pressed down, not when it is let go. The keyboard and screen readers only click, so
 * a click acts too, unless it ends a press that already has.
 */
export function usePressDown(act: () => void) {
  const hasActed = useRef(false);
  return {
    onPointerDown(event: PointerEvent<HTMLElement>) {
      const isDisabled = event.currentTarget.matches(":disabled");
      hasActed.current = event.button === 0 && !isDisabled && !mayScroll(event);
      if (!hasActed.current) return;
      // The field in which somebody is typing keeps the focus.
      event.preventDefault();
      act();
    },
    onClick(event: MouseEvent) {
      const isEndOfPress = hasActed.current && event.detail > 0;
      hasActed.current = false;
      if (!isEndOfPress) act();
    },
  };
}
