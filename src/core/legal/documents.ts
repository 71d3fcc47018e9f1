import type { LegalDocumentKey } from "../consent";
import { OPERATOR_INFO } from "./operator";

export type LegalDocument = {
  key: LegalDocumentKey;
  title: string;
  updatedAt: string;
  sections: readonly { heading?: string; body: readonly string[] }[];
};

const CONTACT: LegalDocument = {
  key: "contact",
  title: "联系我们",
  updatedAt: "2026-09-14",
  sections: [
    {
      body: [
        OPERATOR_INFO.companyName,
        OPERATOR_INFO.registeredAddress,
        `客服电话：${OPERATOR_INFO.servicePhone}`,
        `客服、投诉与产品反馈邮箱：${OPERATOR_INFO.serviceEmail}`,
        `个人信息保护、删除与账号注销邮箱：${OPERATOR_INFO.privacyEmail}`,
      ],
    },
  ],
};

// The other documents' texts are still to be written; until then their links lead to the operator.
const DOCUMENTS: Partial<Record<LegalDocumentKey, LegalDocument>> = { contact: CONTACT };

export function getLegalDocument(key: string): LegalDocument {
  return DOCUMENTS[key.replace(/^\/+|\/+$/g, "") as LegalDocumentKey] ?? CONTACT;
}
