import { render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { MEI, openCenter } from "./center.fixture";
import { RecentRecords } from "./RecentRecords";

test.each([
  { backend: "answers", isHistoryUnread: false, told: "暂无训练记录，快去完成第一次训练吧！" },
  {
    backend: "can't be reached",
    isHistoryUnread: true,
    told: "以前的记录暂时读不到，但没有丢失。请检查网络后重试。",
  },
])("an empty history when the backend $backend", ({ isHistoryUnread, told }) => {
  const { center } = openCenter({}, MEI);
  center.set({ history: [], isHistoryUnread });
  render(<RecentRecords center={center} />);
  expect(screen.getByText(told)).toBeTruthy();
});
