export { APP_LEGAL_VERSION, type LegalDocumentKey, PUBLIC_LEGAL_VERSION } from "../consent/legalVersions";
export {
  APP_PERMISSION_APPENDIX,
  APP_USE_TERMS,
  BUILT_IN_COMPONENTS,
  PRIVACY_GATE_TEXT,
} from "./appUse";
export { CONSENT_LINK_LOOK, ConsentBox, ConsentDocument, ConsentLinkWords } from "./ConsentBox";
export { getLegalDocument, LEGAL_DOCUMENTS } from "./documents";
export { LegalDocumentLink } from "./LegalDocumentLink";
export { LegalSections } from "./LegalSections";
export { LEGAL_LINKS, type LegalLink } from "./links";
export { BUILD_ENVIRONMENT, OPERATOR_INFO } from "./operator";
export { describeRetention } from "./privacy";
export { PRODUCT_SCOPE_PARAGRAPHS } from "./productScope";
export { readLegalSettings } from "./settings";
export type * from "./types";
