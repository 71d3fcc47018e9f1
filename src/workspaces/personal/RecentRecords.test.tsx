/*
 * Checks that an empty history is explained differently to a learner, to a relative and to
 * somebody whose records couldn't be read.
 */
import { render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { MEI, openCenter } from "./center.fixture";
import { RecentRecords } from "./RecentRecords";

test.each([
  { name: "of a learner", told: "暂无训练记录，快去完成第一次训练吧！" },
  { name: "of a relative", role: "family" as const, told: "练习者的训练记录在“家属看板”里" },
  {
    name: "while the backend can't be reached",
    isHistoryUnread: true,
    told: "以前的记录暂时读不到，但没有丢失。请检查网络后重试。",
  },
])("an empty history $name", ({ role = "patient" as const, isHistoryUnread = false, told }) => {
  const { center } = openCenter({}, { ...MEI, role });
  // The history must be [] here: null would mean "still loading" and give none of these texts.
  center.set({ history: [], isHistoryUnread });
  render(<RecentRecords center={center} />);
  expect(screen.getByText(told)).toBeTruthy();
});
