import { isPracticeView, type ViewState } from "./views";

let isRoomRunning = false;

/** For a cloud room that somebody is in: until the returned function is called, what is done there is a practice. */
export function practiseInRoom(): () => void {
  isRoomRunning = true;
  return () => {
    isRoomRunning = false;
  };
}

/** Whether somebody practises in this view now. In a room's lobby a device may lie forgotten for hours. */
export const isPractisingIn = (view: ViewState): boolean =>
  isPracticeView(view) && (view !== "CLOUD_TRAINING_ROOM" || isRoomRunning);
