/*
 * Checks what the profile card tells about the security code and about a guide's number, by
 * rendering it with a center from the fixture.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { MEI, openCenter } from "./center.fixture";
import { ProfileCard } from "./ProfileCard";

// `screen` searches the whole document, so a card left by an earlier row could answer for the next
// one.
afterEach(cleanup);

test.each([
  { backend: "knows a code", idNumber: "Code12345", areRecordsUnread: false, told: /已设置/ },
  { backend: "knows of none", idNumber: "", areRecordsUnread: false, told: /未录入/ },
  { backend: "can't be asked", idNumber: "", areRecordsUnread: true, told: null },
])("the security code when the backend $backend", ({ idNumber, areRecordsUnread, told }) => {
  const { center } = openCenter({}, { ...MEI, idNumber });
  // The list is empty but not null, which leaves areRecordsUnread alone to decide whether the
  // backend counts as having answered.
  center.set({ medicalRecords: [], areRecordsUnread });
  render(<ProfileCard center={center} />);
  if (told) expect(screen.getByText(told)).toBeTruthy();
  else expect(screen.queryByText(/安全码/)).toBeNull();
});

test("a guide finds the number for which learners are asked at sign-up", () => {
  const { center } = openCenter({}, { ...MEI, role: "therapist", employeeId: "TH001" });
  render(<ProfileCard center={center} />);
  expect(screen.getByText("指导者工号: TH001")).toBeTruthy();
});
