export { type ChoiceMark, ChoiceTile, markChoice } from "./ChoiceTile";
export { GuidedTraining, type TrainingSession } from "./GuidedTraining";
export { HeardText } from "./HeardText";
export { MicrophoneFailure } from "./MicrophoneFailure";
export { RecordingWaveIndicator } from "./RecordingWaveIndicator";
export { createRecording, type Recording, type RecordingEvents, type RecordingState } from "./recording";
export { SpokenAnswerDock } from "./SpokenAnswerDock";
export { SpokenPrompt } from "./SpokenPrompt";
export { type SpokenAnswerProblem, submitSpokenAnswer } from "./spokenAnswer";
export { createSpokenWordAdapter } from "./spokenWordAdapter";
export { TrainingMenu, type TrainingMenuCard } from "./TrainingMenu";
export { saveTrainingSession } from "./trainingRecord";
export { toLevel } from "./trainingRun";
export { useAutoSpeech, usePromptVoice } from "./usePromptVoice";
export { useRecording } from "./useRecording";
export {
  type TrainingPageProps,
  type TrainingRunControls,
  useSession,
  useTrainingRun,
} from "./useTrainingRun";
