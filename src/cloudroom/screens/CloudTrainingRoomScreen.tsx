import { useEffect, useRef, useState, useSyncExternalStore } from "react";
import { askBeforeLeaving, practiseInRoom } from "@/core";
import { getNativePlatform } from "@/core/native";
import { classes, useStep } from "@/core/ui";
import type { CloudRole } from "@/engine";
import { isRoomConnected } from "../room/roomConnection";
import { createCloudRoomStore } from "../roomStore";
import type { CloudRoom } from "../types";
import { CloudModuleView } from "./CloudModuleView";
import { CloudRoomProvider } from "./CloudRoomProvider";
import { getPanelLook, hidesExercise, InteractionPanel } from "./InteractionPanel";
import { NextRoomNotice } from "./NextRoomNotice";
import { RoomBar } from "./RoomBar";
import { ScoreDialog } from "./ScoreDialog";
import { useCoverWindow } from "./useCoverWindow";
import { useGuideGone } from "./useGuideGone";

/** The guide waits for the room's own recording: the exercise's record button leaves the height to the picture. */
const SMALL_DOCK =
  "max-[499px]:[&_[data-dock]_button]:grid-cols-[auto_auto] max-[499px]:[&_[data-dock]_button]:items-center max-[499px]:[&_[data-dock]_button]:gap-4";

/** On a phone held sideways there is no width for a second and a third way back. */
const ONE_WAY_BACK =
  "sideways:[&_.training-header_[aria-label=返回]]:hidden sideways:[&_.session-bar_[aria-label=返回]]:hidden";

/** What is asked gets the height of the quiet words below it and, on a phone held sideways, some of the buttons'. */
const LOW_EXERCISE =
  "crowded:[--foot:0px] crowded:[&_[data-foot]]:hidden sideways:[--spacing-action:48px] sideways:[--spacing-touch:48px]";

type CloudTrainingRoomScreenProps = {
  roomId: string;
  role: CloudRole;
  /** Empty for a guest. */
  userId: string;
  onBack: () => void;
  /** Another room that has been opened for the learner since. */
  findNextRoom: (isGuideHere: boolean) => CloudRoom | undefined;
  onNextRoom: (room: CloudRoom) => void;
};

/** A guide and a learner before the same training; another room, role or user needs a new screen. */
export function CloudTrainingRoomScreen({
  roomId,
  role,
  userId,
  onBack,
  findNextRoom,
  onNextRoom,
}: CloudTrainingRoomScreenProps) {
  const [room] = useState(() => createCloudRoomStore({ roomId, role, userId }));
  const state = useSyncExternalStore(room.subscribe, room.getState);
  const { selection, openCount, scoreDialog, isResultWaiting, hasEnded } = state;
  useEffect(() => room.join(), [room]);
  useEffect(() => (hasEnded ? undefined : practiseInRoom()), [hasEnded]);
  useEffect(() => (isResultWaiting ? askBeforeLeaving(room.mayLeave) : undefined), [room, isResultWaiting]);
  const leave = () => {
    const mayLeave = room.mayLeave();
    if (mayLeave) onBack();
    return mayLeave;
  };
  useStep(true, leave);
  const isGuideGone = useGuideGone(state) && role === "patient";
  const screen = useRef<HTMLDivElement>(null);
  // The phone app's own bar and menu stay in reach.
  const coversWindow = !getNativePlatform();
  useCoverWindow(screen, coversWindow);
  useEffect(() => screen.current?.focus(), []);

  const { moduleId, level, lang, randomSeed, itemIds } = selection;
  const panel = getPanelLook(state, role);
  const nextRoom = findNextRoom(state.presence.therapistOnline);
  const training = JSON.stringify([roomId, moduleId, level, lang, randomSeed, itemIds, openCount]);
  return (
    <div
      ref={screen}
      tabIndex={-1}
      className={classes(
        "flex flex-col overflow-hidden bg-paper outline-none lg:[--corner:0px]",
        coversWindow ? "fixed inset-0 z-50" : "relative h-full",
      )}
    >
      <RoomBar room={room} state={state} role={role} onBack={leave} />
      {nextRoom && <NextRoomNotice onGo={() => onNextRoom(nextRoom)} />}
      <div
        className={classes(
          "relative flex min-h-0 flex-1 flex-col",
          panel === "open" && "sideways:flex-row",
          panel !== "folded" && panel !== "said" && "lg:flex-row",
        )}
      >
        <section
          aria-label="共享训练"
          className={classes(
            "relative min-h-0 min-w-0 flex-1 overflow-y-auto",
            // The room's own lines take their height from the record button, not from the picture.
            "phone:low:[--spacing-record:--spacing(16)]",
            state.isRecordingRequested && SMALL_DOCK,
            ONE_WAY_BACK,
            // A guide encourages the learner, and her device needs no place for quiet words.
            (role === "therapist" || panel !== "folded") && LOW_EXERCISE,
            hidesExercise(state, role) && "crowded:hidden",
            // Nothing else stands there yet: the messages leave it its height.
            itemIds.length === 0 && "crowded:flex-none",
          )}
        >
          <CloudRoomProvider
            roomId={roomId}
            role={role}
            latestRemoteEvent={state.latestRemoteEvent}
            emitCloudEvent={room.emitCloudEvent}
            isGuideGone={isGuideGone}
          >
            {(cloudRoom) => (
              <CloudModuleView
                key={training}
                selection={selection}
                cloudRoom={cloudRoom}
                isConnected={isRoomConnected(state)}
                onBack={leave}
              />
            )}
          </CloudRoomProvider>
        </section>
        <InteractionPanel room={room} state={state} role={role} userId={userId} />
      </div>
      {scoreDialog && <ScoreDialog key={scoreDialog} room={room} state={state} mode={scoreDialog} />}
    </div>
  );
}
