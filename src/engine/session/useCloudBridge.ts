import { useEffect, useRef } from "react";
import { getServices } from "@/speech";
import type { GEFInput } from "../types";
import {
  buildCloudLearnerInputPayload,
  type GEFRemoteCommand,
  mapRemoteTrainingCommand,
} from "./cloudBridge";
import type { CloudRoomContext } from "./cloudTypes";
import type { GEFSession, GEFSessionState } from "./sessionState";

/** Joins a session to its cloud room, if there is one; returns how the page's views submit an answer. */
export function useCloudBridge(
  session: GEFSession,
  { phase, itemContext }: GEFSessionState,
  cloudRoom: CloudRoomContext | undefined,
): (input: GEFInput) => Promise<void> {
  const lastActedOn = useRef("");
  const ownStepTo = useRef<number>(undefined);
  const { role, latestRemoteEvent, emitCloudEvent } = cloudRoom ?? {};

  useEffect(() => {
    if (!role || !latestRemoteEvent || latestRemoteEvent.clientEventId === lastActedOn.current) return;
    const command = mapRemoteTrainingCommand(latestRemoteEvent, role);
    if (command.kind === "none") return;
    lastActedOn.current = latestRemoteEvent.clientEventId;
    obey(session, command);
  }, [session, role, latestRemoteEvent]);

  const itemId = itemContext?.currentItem.id;
  const itemIndex = itemContext?.currentIndex;
  useEffect(() => {
    if (phase === "TRANSITIONING") ownStepTo.current = itemIndex;
    if (phase !== "AWAITING_INPUT") return;
    // An item that the room has led to is known there: on a slow line, telling it again would call everybody back.
    const isOwnStep = itemIndex !== undefined && ownStepTo.current === itemIndex;
    ownStepTo.current = undefined;
    if (role !== "therapist" || !emitCloudEvent || !isOwnStep) return;
    emitCloudEvent("training.next_item", { itemId, itemIndex }).catch((error) =>
      console.warn("[GEFCloudBridge] next item emit failed:", error),
    );
  }, [role, emitCloudEvent, phase, itemId, itemIndex]);

  return async (input) => {
    const { itemContext: shown } = session.getState();
    if (cloudRoom && shown) {
      // The guide decides what follows from a tap, and from what nobody else understands.
      const isForGuide =
        cloudRoom.role === "patient" &&
        (input.type === "selection" || (input.type === "speech" && getServices().speech !== "ready"));
      if (isForGuide && !session.leaveAnswerToGuide()) return;
      const payload = buildCloudLearnerInputPayload(shown.currentItem, shown.currentIndex, input);
      // On a bad line this takes a while, for which nobody should have to wait.
      cloudRoom
        .emitCloudEvent("patient.input_submitted", payload)
        .catch((error) => console.warn("[GEFCloudBridge] learner input emit failed:", error));
      if (isForGuide) return;
    }
    await session.submitInput(input);
  };
}

function obey(session: GEFSession, command: GEFRemoteCommand): void {
  const { phase } = session.getState();
  switch (command.kind) {
    case "start":
      if (phase === "IDLE") session.startSession();
      break;
    case "pause":
      session.pause();
      break;
    case "resume":
      session.resume();
      break;
    case "go_to_item":
      session.goToItem(command.itemIndex);
      break;
    case "next_item":
      session.goToNextItem();
      break;
    case "end":
      session.abort();
  }
}
