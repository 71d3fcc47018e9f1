import { createContext, useContext } from "react";

/** Whether the session around an answer view is paused. */
export const PauseContext = createContext(false);

export const useIsPaused = (): boolean => useContext(PauseContext);
