// Loaded when the first document is read or the first text saved: few visits need this part of the application.
export {
  extractAssessmentInfo,
  extractAssessmentInfoFromText,
  extractMedicalRecord,
  extractMedicalRecordFromText,
  findKindWords,
  getAssessmentResults,
  isDocumentCut,
} from "@/speech";
