export type { AssessmentResult } from "../standard/types";
export { LearnerAssessmentReport } from "./LearnerAssessmentReport";
export { TherapistAssessmentReport } from "./TherapistAssessmentReport";
export { renewSummary } from "./unjudged";
