export { LearnerAssessmentReport } from "./LearnerAssessmentReport";
export { TherapistAssessmentReport } from "./TherapistAssessmentReport";
