export { DialogueControls } from "./DialogueControls";
export { ScenarioOutcome } from "./ScenarioOutcome";
export { SceneBar } from "./SceneBar";
export { getScene } from "./scenarios";
export { createDialogueSession } from "./session";
export { Transcript } from "./Transcript";
export { DIALOGUE_TEXTS } from "./texts";
