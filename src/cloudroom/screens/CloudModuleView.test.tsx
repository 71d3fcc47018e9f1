/*
 * Checks what CloudModuleView puts on screen for a selection. The first group opens each listed
 * training twice with one selection, as two devices would, and compares what the session runner is
 * handed; the runner itself is replaced, so no exercise is played. The second group renders the
 * default selection and checks the waiting words against the status shown in the room's bar.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setTrainingLanguage } from "@/core";
import type { GEFSessionConfig } from "@/engine";
import { getDefaultCloudSelection, listCloudModules } from "../catalogue";
import { isRoomConnected } from "../room/roomConnection";
import { CloudModuleView } from "./CloudModuleView";

// What a device would practise, instead of practising it.
vi.mock("@/engine", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  // Prints the three parts of the config that the tests compare, as JSON text in a fixed order;
  // the rest of the engine stays real.
  GEFSessionRunner: ({ config }: { config: GEFSessionConfig }) => (
    <pre data-testid="session">{JSON.stringify([config.lang, config.initialLevel, config.items])}</pre>
  ),
}));

beforeEach(() => setTrainingLanguage("mandarin"));
afterEach(cleanup);

const cloudRoom = {
  roomId: "room-1",
  role: "patient",
  latestRemoteEvent: null,
  emitCloudEvent: async () => {},
} as const;

// The picture description shows its scenes by itself.
const modules = listCloudModules().filter(({ id }) => id !== "PictureDescription");

test.each(modules)(
  "$id: both devices make the same exercises of the guide's choice, at every level, in both languages",
  async (module) => {
    for (const lang of ["mandarin", "cantonese"] as const) {
      for (const level of [1, 2, 3, 4, 5] as const) {
        // The ids are picked once, outside open(), because the guide picks and both devices must
        // build from the same list and seed.
        const itemIds = await module.pickItemIds(level, lang);
        const selection = {
          moduleId: module.id,
          moduleName: module.label,
          level,
          lang,
          itemIds,
          randomSeed: "a",
        };
        // Each call mounts from nothing and unmounts before it returns, so the second finds no
        // session left from the first. The long timeout leaves room for a training page that is
        // still loading.
        const open = async () => {
          render(
            <CloudModuleView selection={selection} cloudRoom={cloudRoom} isConnected onBack={() => {}} />,
          );
          const session = (await screen.findByTestId("session", {}, { timeout: 30_000 })).textContent;
          cleanup();
          return session;
        };
        const session = await open();
        const [spoken, started, items] = JSON.parse(session);
        const where = `level ${level}, ${lang}`;
        expect([spoken, started, items.length], where).toEqual([lang, level, itemIds.length]);
        // The whole text is compared, so another order of items or other content within one fails
        // as well as another count.
        expect(await open(), where).toBe(session);
      }
    }
  },
);

test.each([
  { statusText: "正在连接房间...", says: "训练开始后会自动同步到这里。" },
  { statusText: "已连接", says: "房间已连接，训练开始后会自动同步到这里。" },
  { statusText: "已同步", says: "房间已连接，训练开始后会自动同步到这里。" },
  { statusText: "未连接", says: "训练开始后会自动同步到这里。" },
])("a waiting learner isn't told otherwise than the bar, which says $statusText", ({ statusText, says }) => {
  // Derived with the same function as the room screen uses, so the case fails if that function and
  // the expected sentence drift apart.
  const isConnected = isRoomConnected({ statusText });
  const selection = getDefaultCloudSelection();
  render(
    <CloudModuleView
      selection={selection}
      cloudRoom={cloudRoom}
      isConnected={isConnected}
      onBack={() => {}}
    />,
  );
  expect(screen.getByText(says)).toBeTruthy();
});
