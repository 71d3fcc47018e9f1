/*
 * The test holds back each training's list and releases the lists in an order of its own choosing.
 * That way it can let the first training's answer arrive after the hook has moved on to the
 * second.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import type { ApprovedContentItem } from "./approvedContentLoader";
import { useApprovedContent } from "./useApprovedContent";

const item = (id: number): ApprovedContentItem => ({ id, _source: "ai_approved" });

test("shows nothing until the list has come, and drops one that comes for an earlier training", async () => {
  const answer: Record<string, (items: ApprovedContentItem[]) => void> = {};
  // Defined once, outside the render callback: the hook's effect depends on it, and a new function
  // at each render would start a new load each time.
  const load = (key: string) =>
    new Promise<ApprovedContentItem[]>((resolve) => {
      answer[key] = resolve;
    });
  const { result, rerender } = renderHook(({ key }) => useApprovedContent(key, load), {
    initialProps: { key: "repetition" as "repetition" | "reading" },
  });
  expect(result.current).toEqual({ items: [], loading: true });

  rerender({ key: "reading" });
  // The asynchronous form lets the promise chain and the state update finish before the check.
  await act(async () => answer.repetition?.([item(1)]));
  expect(result.current).toEqual({ items: [], loading: true });
  await act(async () => answer.reading?.([item(2)]));
  expect(result.current).toEqual({ items: [item(2)], loading: false });
});
