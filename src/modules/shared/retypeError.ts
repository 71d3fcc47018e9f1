import type { GEFErrorType, GEFEvaluationResult } from "@/engine";
import { getErrorDimensions } from "@/language";

/** The judgement of a wrong answer, with another kind of error. */
export function retypeError(result: GEFEvaluationResult, errorType: GEFErrorType): GEFEvaluationResult {
  const { errorAnalysis } = result;
  const errorDimensions = getErrorDimensions(errorType);
  return {
    ...result,
    errorType,
    errorDimensions,
    ...(errorAnalysis && { errorAnalysis: { ...errorAnalysis, primaryType: errorType, errorDimensions } }),
  };
}
