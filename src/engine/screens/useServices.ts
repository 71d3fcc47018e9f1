import { useSyncExternalStore } from "react";
// The first screen needs this file, and nothing else of speech.
import { getServices, watchServices } from "@/speech/services";

/** What the server can do. It may change in the middle of an exercise. */
export const useServices = () => useSyncExternalStore(watchServices, getServices);
