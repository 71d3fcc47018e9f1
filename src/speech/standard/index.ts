export {
  AI_GOVERNANCE_PROMPT,
  addErrorDimensions,
  ERROR_TYPE_DEFINITIONS,
  ERROR_TYPES,
  type ErrorDimensions,
  type ErrorType,
  FEEDBACK_WORDING_RULES,
  getErrorDimensions,
  NO_EMOJI_RULE,
} from "@/language";
export * from "./rewriting";
