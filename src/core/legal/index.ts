export { getLegalDocument, type LegalDocument, type LegalDocumentKey } from "./documents";
export { LegalDocumentLink } from "./LegalDocumentLink";
export { LEGAL_LINKS, type LegalLink } from "./links";
export { OPERATOR_INFO } from "./operator";
export { PUBLIC_LEGAL_VERSION } from "./versions";
