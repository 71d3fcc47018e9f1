export { getAdaptiveLevel, setAdaptiveLevel } from "./adaptiveLevels";
export {
  createPersonalRecords,
  deleteAssessmentRecord,
  deleteMedicalRecord,
  getAssessmentRecords,
  getCloudWriteTargetId,
  getMedicalRecords,
  saveAssessmentRecord,
  saveMedicalRecord,
} from "./personalRecords";
export {
  clearHistory,
  createTrainingHistory,
  getHistory,
  getPatientHistory,
  readLocalHistory,
  saveRecord,
  sendUnsentTrainings,
  writeLocalHistory,
} from "./trainingHistory";
export type * from "./types";
