import { createContext } from "react";

export interface UpdateContextValue {
  available: boolean;
  /** The installed version's name. */
  version: string;
  open(traditional?: boolean): void;
}

/** Has no value wherever the application doesn't update itself. */
export const UpdateContext = createContext<UpdateContextValue | undefined>(undefined);

/** Tells the gate whether the home page is on screen. */
export const UpdateGateSignalContext = createContext<(isDashboardShown: boolean) => void>(() => {});
