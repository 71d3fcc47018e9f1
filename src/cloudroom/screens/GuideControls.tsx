/*
 * Builds the guide's part of the bar: pickers for training and level, the button that opens the
 * choice, and the buttons that steer an open training. Each press calls a method of the room
 * store, and the new state comes back through props, so nothing is kept here. From that state
 * findNextStep names the one button to mark as the likely next step.
 */
import { type ComponentProps, Fragment } from "react";
import { getCloudModuleCatalogue } from "../catalogue";
import { CLOUD_EVENT_LABELS } from "../eventTexts";
import { opensAnother } from "../room/guideControls";
import type { CloudModuleId, CloudRoomState, CloudRoomStore } from "../types";
import { BarButton, BarDivider, BarPicker } from "./barParts";
import { usePressDown } from "./usePressDown";

type RoomProps = { room: CloudRoomStore; state: CloudRoomState };

/** In the order of the bar; a line stands before each group. */
const THERAPIST_CONTROL_EVENTS = [
  ["training.previous_item", "training.next_item", "recording.request"],
  ["training.restart", "training.end"],
] as const;

/**
 * Derived from the table above, so an event added there fails to compile until ACTIONS has an
 * entry for it.
 */
type ControlEvent = (typeof THERAPIST_CONTROL_EVENTS)[number][number];

/**
 * Stepping and asking for a recording go straight to the store. Restarting and ending open the
 * score dialog instead, so pressing them doesn't yet do either.
 */
const ACTIONS: Readonly<Record<ControlEvent, (room: CloudRoomStore) => unknown>> = {
  "training.previous_item": (room) => room.stepCloudItem("training.previous_item"),
  "training.next_item": (room) => room.stepCloudItem("training.next_item"),
  "recording.request": (room) => room.requestRecording(),
  "training.restart": (room) => room.openScoreDialog("restart"),
  "training.end": (room) => room.openScoreDialog("complete"),
};

/**
 * The look each marked button takes. Only events listed here can be returned by findNextStep.
 */
const MARKS = { "training.open": "next", "training.next_item": "again", "training.end": "next" } as const;

/** What the bar marks. A training that has ended by itself still has to be scored. */
function findNextStep(state: CloudRoomState): keyof typeof MARKS {
  const { selection, latestRemoteEvent, isResultWaiting } = state;
  // Comes first: with no items open, or a choice that opensAnother reports as different, opening
  // is marked whatever the last event was.
  if (selection.itemIds.length === 0 || opensAnother(state)) return "training.open";
  // With items open and the same choice, any last event but training.end, or none at all, marks
  // the next item, so that button stays marked through the whole exercise.
  if (latestRemoteEvent?.type !== "training.end") return "training.next_item";
  // After training.end the result decides: while it waits, the end button is marked, which leads
  // to the score dialog; once it no longer waits, opening is marked for the next training.
  return isResultWaiting ? "training.end" : "training.open";
}

/** With these the guide leads both devices through a training. */
export function GuideControls({ room, state }: RoomProps) {
  const next = findNextStep(state);
  return (
    <>
      <BarDivider />
      <TrainingPickers room={room} state={state} />
      <BarButton
        {...CLOUD_EVENT_LABELS["training.open"]}
        look={next === "training.open" ? MARKS[next] : "plain"}
        onClick={() => void room.openCloudTraining()}
      />
      {THERAPIST_CONTROL_EVENTS.map((types) => (
        <Fragment key={types[0]}>
          <BarDivider />
          {types.map((type) => (
            <ControlButton
              key={type}
              type={type}
              look={type === next ? MARKS[next] : "plain"}
              onPress={() => ACTIONS[type](room)}
            />
          ))}
        </Fragment>
      ))}
    </>
  );
}

function TrainingPickers({ room, state }: RoomProps) {
  // The pickers show the guide's choice, not the selection that is open, so the two may differ
  // until the training is opened.
  const { moduleId, level } = state.choice;
  // A select reports its value as text, so the level is turned back into a number: picking L3
  // gives "3" and passes on 3.
  return (
    <>
      <BarPicker
        label="训练项目"
        value={moduleId}
        onChange={(event) => room.chooseModule(event.target.value as CloudModuleId)}
      >
        {getCloudModuleCatalogue().map((group) => (
          <optgroup key={group.label} label={group.label}>
            {group.items.map(({ id, label }) => (
              <option key={id} value={id}>
                {label}
              </option>
            ))}
          </optgroup>
        ))}
      </BarPicker>
      <BarPicker
        label="难度"
        value={level}
        onChange={(event) => room.chooseLevel(Number(event.target.value))}
      >
        {[1, 2, 3, 4, 5].map((choice) => (
          <option key={choice} value={choice}>
            L{choice}
          </option>
        ))}
      </BarPicker>
    </>
  );
}

type ControlButtonProps = Pick<ComponentProps<typeof BarButton>, "look"> & {
  type: ControlEvent;
  onPress: () => void;
};

/**
 * The label props come from the same table as the open button's, but the press goes through
 * usePressDown instead of onClick.
 */
const ControlButton = ({ type, look, onPress }: ControlButtonProps) => (
  <BarButton {...CLOUD_EVENT_LABELS[type]} look={look} {...usePressDown(onPress)} />
);
