/*
 * Checks in a rendered DOM at which moment a press-down button acts, and when an event bubble
 * offers a player for a recording. The button tests send pointer and click events to a small strip
 * whose widths are faked; the bubble test renders one event with an address and then without.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import type { CloudRoomEvent } from "@/engine";
import { CloudEventBubble } from "./CloudEventBubble";
import { usePressDown } from "./usePressDown";

afterEach(cleanup);

function Strip({ onPress, width }: { onPress: () => void; width: number }) {
  // A simulated DOM does no layout, so the widths that decide whether the strip can scroll are
  // defined on the element itself: 900 against 390 scrolls, 390 against 390 doesn't.
  const makeWide = (strip: HTMLDivElement | null) => {
    if (strip) Object.defineProperties(strip, { scrollWidth: { value: width }, clientWidth: { value: 390 } });
  };
  return (
    <div data-strip ref={makeWide}>
      <button type="button" {...usePressDown(onPress)}>
        下一题
      </button>
    </div>
  );
}

it.each([
  { name: "a mouse acts when it is pressed down", pointerType: "mouse", width: 390, pressed: 1, clicked: 1 },
  { name: "so does a finger", pointerType: "touch", width: 390, pressed: 1, clicked: 1 },
  {
    name: "a finger that may push the bar along acts when it is lifted",
    pointerType: "touch",
    width: 900,
    pressed: 0,
    clicked: 1,
  },
])("$name", ({ pointerType, width, pressed, clicked }) => {
  const onPress = vi.fn();
  render(<Strip onPress={onPress} width={width} />);
  const button = screen.getByRole("button");
  fireEvent.pointerDown(button, { pointerType, button: 0 });
  expect(onPress).toHaveBeenCalledTimes(pressed);
  // A detail of 1 marks the click that ends a press, so it must not act again if pressing down
  // already did.
  fireEvent.click(button, { detail: 1 });
  expect(onPress).toHaveBeenCalledTimes(clicked);
  // By keyboard there is only the click.
  fireEvent.click(button, { detail: 0 });
  expect(onPress).toHaveBeenCalledTimes(clicked + 1);
});

it("a recording can be played where it is told of, if it has an address", () => {
  const event = {
    senderRole: "patient",
    type: "recording.uploaded",
    payload: { durationMs: 2600, playableUrl: "/storage/v1/object/sign/cloud-audio/a.webm" },
    createdAt: "2026-04-03T08:19:00.000Z",
  } as unknown as CloudRoomEvent;
  const { container, rerender } = render(<CloudEventBubble event={event} localRole="therapist" />);
  expect(container.querySelector("audio")?.src).toContain("/cloud-audio/a.webm");
  // 2600 ms are shown rounded, as 3 seconds.
  expect(screen.getByText("练习者已上传录音（3秒）")).toBeTruthy();
  rerender(<CloudEventBubble event={{ ...event, payload: { playableUrl: "" } }} localRole="therapist" />);
  expect(container.querySelector("audio")).toBeNull();
});
