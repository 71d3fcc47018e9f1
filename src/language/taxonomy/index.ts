export {
  addErrorDimensions,
  ERROR_TYPES,
  type ErrorDimensions,
  type ErrorType,
  getErrorDimensions,
  getWrongChoiceType,
} from "./errors";
export {
  AI_GOVERNANCE_PROMPT,
  ERROR_TYPE_DEFINITIONS,
  FEEDBACK_WORDING_RULES,
  NO_EMOJI_RULE,
  REFUSAL_FIELD,
} from "./wording";
