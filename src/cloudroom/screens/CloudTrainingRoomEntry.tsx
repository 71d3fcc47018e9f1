/*
 * Shows the lobby until a room is entered, then the room's screen in its place. One lobby object
 * holds role, user, entered room and error; the cards change it and this component redraws from
 * its state. Meanwhile the trainings are loaded ahead, and loading is tried again until it has
 * succeeded once.
 */
import { ChevronLeft } from "lucide-react";
import { useEffect, useRef, useState, useSyncExternalStore } from "react";
import { Button, Notice, useFocusOnward, useRetries } from "@/core/ui";
import { preloadCloudModules } from "../catalogue";
import { CloudTrainingRoomScreen } from "./CloudTrainingRoomScreen";
import { CreateRoomCard, JoinRoomCard } from "./LobbyCards";
import { createRoomLobby, findNextRoom } from "./lobby";

/** The way into a cloud training room, and the room itself once it is entered. */
export default function CloudTrainingRoomEntry({ onBack }: { onBack: () => void }) {
  // React calls createRoomLobby for the first render only, so the one lobby, and what it knows,
  // survives going into a room and back.
  const [lobby] = useState(createRoomLobby);
  const state = useSyncExternalStore(lobby.subscribe, lobby.getState);
  const { role, userId, enteredRoomId, error } = state;
  const page = useFocusOnward(enteredRoomId, "top");

  // On a phone the box may lie below what is in sight.
  const errorBox = useRef<HTMLDivElement>(null);
  // "nearest" scrolls no further than needed, and not at all when the message is already in sight.
  useEffect(() => {
    if (error) errorBox.current?.scrollIntoView({ block: "nearest" });
  }, [error]);

  const [hasTrainings, setHasTrainings] = useState(false);
  // A failure is only logged and leaves hasTrainings false, which keeps useRetries switched on
  // below; success turns it off for good.
  const loadTrainings = () =>
    preloadCloudModules().then(
      () => setHasTrainings(true),
      (error) => console.warn("[cloud-room] loading the trainings failed:", error),
    );
  // biome-ignore lint/correctness/useExhaustiveDependencies: once; what failed is tried again below
  useEffect(() => void loadTrainings(), []);
  useRetries(!hasTrainings, loadTrainings);

  // The listener is added before the lobby opens, so a change of user during the opening still
  // reaches followUser. The cleanup removes it before closing, so none reaches a closed lobby.
  useEffect(() => {
    window.addEventListener("auth-state-changed", lobby.followUser);
    const close = lobby.open();
    return () => {
      window.removeEventListener("auth-state-changed", lobby.followUser);
      close();
    };
  }, [lobby]);

  // This component stays mounted behind the room, so the lobby goes on following the user. The key
  // gives another room a new screen, which matters because that screen creates its store once, for
  // the room id it starts with.
  if (enteredRoomId) {
    return (
      <CloudTrainingRoomScreen
        key={enteredRoomId}
        roomId={enteredRoomId}
        role={role}
        userId={userId}
        onBack={lobby.leaveRoom}
        findNextRoom={(isGuideHere) => findNextRoom(state, isGuideHere)}
        onNextRoom={lobby.goToRoom}
      />
    );
  }
  // Everyone gets the card for joining; the one for creating a room appears for the guide's role
  // only.
  return (
    <div
      ref={page}
      tabIndex={-1}
      lang="zh-CN"
      className="mx-auto grid max-w-5xl gap-4 px-4 py-4 outline-none md:gap-6 md:px-11 md:py-10 lg:pt-15"
    >
      <header className="flex items-center justify-between gap-4 px-1">
        <div>
          <p className="text-note text-muted">Cloud Training Room MVP</p>
          <h1 className="text-prompt leading-tight md:text-title">云训练室</h1>
        </div>
        <Button look="quiet" size="compact" icon={ChevronLeft} onClick={onBack} className="shrink-0">
          返回
        </Button>
      </header>
      <div className="grid items-start gap-4 md:gap-6 lg:auto-cols-fr lg:grid-flow-col">
        <JoinRoomCard lobby={lobby} state={state} />
        {role === "therapist" && <CreateRoomCard lobby={lobby} state={state} />}
      </div>
      <div ref={errorBox}>{error && <Notice meaning="wrong" title={error} />}</div>
    </div>
  );
}
