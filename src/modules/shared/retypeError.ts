import type { GEFErrorType, GEFEvaluationResult } from "@/engine";
import { getErrorDimensions } from "@/language";

/** The judgement of a wrong answer, with another kind of error. What was said to the first kind isn't so any more. */
export function retypeError(result: GEFEvaluationResult, errorType: GEFErrorType): GEFEvaluationResult {
  const { errorAnalysis } = result;
  const errorDimensions = getErrorDimensions(errorType);
  const feedback = result.errorType === errorType ? (errorAnalysis?.feedback ?? "") : "";
  return {
    ...result,
    errorType,
    errorDimensions,
    ...(errorAnalysis && {
      errorAnalysis: { ...errorAnalysis, primaryType: errorType, errorDimensions, feedback },
    }),
  };
}
