import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { buildCustomCard, loadCustomAACCards, saveCustomAACCards } from "./board/customCards";
import AACBoard from "./CommunicationBoard";

const STORE_KEY = "aphasia_aac_custom_cards";

test("a card made here leaves those alone that another tab has made meanwhile", () => {
  render(<AACBoard onBack={() => {}} />);
  const draft = { zh: "关电视", zhHant: "熄電視", category: "生活", iconName: "home", level: 1 };
  saveCustomAACCards([buildCustomCard(draft, "custom-1")]);
  fireEvent(window, new StorageEvent("storage", { key: STORE_KEY }));

  fireEvent.click(screen.getByRole("button", { name: "添加新卡片", hidden: true }));
  fireEvent.change(screen.getByLabelText(/^卡片文字/), { target: { value: "开窗" } });
  fireEvent.click(screen.getByRole("button", { name: "添加卡片", hidden: true }));
  expect(loadCustomAACCards().map(({ zh }) => zh)).toEqual(["关电视", "开窗"]);
});
