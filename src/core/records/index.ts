export { getAdaptiveLevel, setAdaptiveLevel } from "./adaptiveLevels";
export { isUnscored } from "./historyRows";
export { type LearnerRecords, readLearnerRecords } from "./learnerRecords";
export { createOutbox } from "./outbox";
export {
  createPersonalRecords,
  deleteAssessmentRecord,
  deleteMedicalRecord,
  getMedicalRecords,
  saveAssessmentRecord,
  saveMedicalRecord,
  sendUnsentAssessments,
  sendUnsentBackgrounds,
} from "./personalRecords";
export { tickPlansWith } from "./planTick";
export { countUnseenPractice, readPracticeClock } from "./practiceClock";
export { createRoomResultsQuestion, findMissingRoomResults, type MissingRoomResult } from "./roomResults";
export {
  createRoomScores,
  forgetRoomScore,
  keepRoomScore,
  type RoomScoreRow,
  sendUnsentRoomScores,
} from "./roomScores";
export {
  beginTraining,
  fileInterruptedTrainings,
  type JudgeTalk,
  type RunningTraining,
} from "./runningTraining";
export {
  clearHistory,
  createTrainingHistory,
  deleteOlderScores,
  getPatientHistory,
  HISTORY_CHANGED_EVENT,
  handOverTrainings,
  readHistory,
  readLocalHistory,
  saveRecord,
  sendUnsentTrainings,
  tickOffUnscored,
} from "./trainingHistory";
export type {
  ErrorDimensions,
  TrainingHistoryRecord,
  TrainingOwner,
  TrainingRecordInput,
  TrainingRecordItem,
} from "./types";
