import type { CloudRole } from "@/engine";
import type { CloudRoomState, CloudRoomStore } from "./types";

/** Who is in which room. What else a room needs comes from the application, and in tests from outside. */
export interface CloudRoomStoreOptions {
  roomId: string;
  role: CloudRole;
  /** Empty for a guest, who can't record. */
  userId: string;
}

const INITIAL_STATE: CloudRoomState = {
  statusText: "正在连接房间...",
  roomError: "",
  presence: {
    therapistOnline: false,
    patientOnline: false,
    duplicateTherapistSessions: 0,
    duplicatePatientSessions: 0,
    participants: [],
  },
  selection: {
    moduleId: "SoundDiscrimination",
    moduleName: "声音辨析",
    level: 1,
    lang: "mandarin",
    itemIds: [],
  },
  itemIndex: 0,
  openCount: 0,
  latestRemoteEvent: null,
  interactionEvents: [],
  isPanelOpen: true,
  isRecordingRequested: false,
  chatText: "",
  groupIndex: 1,
  scoreDialog: null,
  scoreText: "100",
  groupComment: "",
  sessionComment: "",
  dialogError: "",
};

export function createCloudRoomStore(_options: CloudRoomStoreOptions): CloudRoomStore {
  let state = INITIAL_STATE;
  const listeners = new Set<() => void>();
  const set = (changes: Partial<CloudRoomState>) => {
    state = { ...state, ...changes };
    for (const listener of listeners) listener();
  };
  const nothing = async () => {};
  return {
    getState: () => state,
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    join: () => () => {},
    emitCloudEvent: nothing,
    setChatText: (chatText) => set({ chatText }),
    sendCloudChatMessage: nothing,
    togglePanel: () => set({ isPanelOpen: !state.isPanelOpen }),
    uploadCloudRecording: nothing,
    showError: (roomError) => set({ roomError }),
    chooseModule: (moduleId) => set({ selection: { ...state.selection, moduleId, itemIds: [] } }),
    chooseLevel: (level) => set({ selection: { ...state.selection, level, itemIds: [] } }),
    openCloudTraining: nothing,
    stepCloudItem: nothing,
    requestRecording: nothing,
    openScoreDialog: (scoreDialog) => set({ scoreDialog, dialogError: "", isPanelOpen: true }),
    closeScoreDialog: () => set({ scoreDialog: null }),
    editScore: (changes) => set({ ...changes, dialogError: "" }),
    submitCloudGroupScore: nothing,
  };
}
