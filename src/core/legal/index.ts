export { getLegalDocument, type LegalDocument } from "./documents";
export { LegalDocumentLink } from "./LegalDocumentLink";
export { LEGAL_LINKS, type LegalLink } from "./links";
export { OPERATOR_INFO } from "./operator";
