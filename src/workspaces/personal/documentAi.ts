// Loaded when the first document is read: few visits need the AI's part of the application here.
export {
  extractAssessmentInfo,
  extractAssessmentInfoFromText,
  extractMedicalRecord,
  extractMedicalRecordFromText,
  getAssessmentResults,
  isDocumentCut,
} from "@/speech";
