// Loaded when the first document is read or the first text saved: few visits need this part of the application.
export { speaksOfDespair } from "@/language";
export {
  extractAssessmentInfo,
  extractAssessmentInfoFromText,
  extractMedicalRecord,
  extractMedicalRecordFromPdf,
  extractMedicalRecordFromText,
  getAssessmentResults,
  getCareNotice,
  isDocumentCut,
  knowServices,
} from "@/speech";
