/*
 * Holds the sections of the five shorter legal documents, which `createLegalDocuments` gives their
 * titles. Texts that quote contact details are functions of the settings; the other two are
 * constants. Blank details arrive here already replaced by a placeholder.
 */
import { PRODUCT_SCOPE_PARAGRAPHS } from "./productScope";
import type { LegalSettings } from "./settings";
import type { LegalDocumentSection } from "./types";

export const NON_MEDICAL_SECTIONS: readonly LegalDocumentSection[] = [
  { heading: "产品边界", body: PRODUCT_SCOPE_PARAGRAPHS },
  {
    heading: "安全提示",
    body: [
      "练习时感到累、头晕、疼痛或心里难受，请马上停下来休息。不舒服没有好转，请联系医生。吞咽困难的人做口部动作练习前，请先问过专业人员。",
    ],
  },
];

/**
 * Tells users that this consent is ticked apart from the agreement and the policy, so a sign-up
 * form that joined them would contradict it.
 */
export const SENSITIVE_INFO_SECTIONS: readonly LegalDocumentSection[] = [
  {
    heading: "处理什么，为什么需要",
    body: [
      "敏感个人信息包括：你主动提交的健康背景、评估记录、照片或文件，以及练习时的录音。这些信息如果泄露，可能影响你的生活和尊严，所以需要你单独同意。",
      "我们用它们来判断回答、安排合适的练习、保存进展，并让与你关联的指导者和家属了解情况。部分内容会交给受委托的语音和 AI 服务处理，详情见《隐私政策》。",
    ],
  },
  {
    heading: "单独同意与撤回",
    body: [
      "这项同意与用户协议、隐私政策分开勾选。不同意就不能注册，但仍可不登录试用部分练习。注册后你可以不提交健康背景和评估资料，也可以不使用录音功能。你可以随时联系客服撤回同意或要求删除；撤回不影响之前已经完成的处理。",
    ],
  },
];

/**
 * These paragraphs describe when recordings are stored, uploaded and removed, so a change in that
 * behaviour needs a change of wording here.
 */
export const voiceConsentSections = ({ operator }: LegalSettings): LegalDocumentSection[] => [
  {
    heading: "什么时候使用，不同意会怎样",
    body: [
      "只有你按下录音，应用才会使用麦克风。录音用来识别你说的话、评估发音、给出反馈和保存练习记录。第一次录音前，应用会单独问你是否同意。",
      "你可以选择不同意。这样不会开始录音，需要说话的练习不能评分，其他练习照常可用。下次要录音时，你可以重新选择。",
    ],
  },
  {
    heading: "保存、撤回与删除",
    body: [
      "录音先存在这台设备里。登录并连上网络后，会上传到云端。没有登录时的录音先留在本机；以后有人在这台设备登录，它们会以匿名方式一起上传。设备空间不够时，应用会先删去已经上传的录音。",
      `你可以在个人中心撤回本机的语音同意，也可以在设备设置里关闭麦克风权限。撤回后不再录新的声音，但不会自动删除已有录音。要删除云端录音，请写信到${operator.privacyEmail}。`,
    ],
  },
];

/**
 * Sends reports about content to the service address, whereas the voice text above uses the
 * privacy address for deletion.
 */
export const aiDisclaimerSections = ({ operator }: LegalSettings): LegalDocumentSection[] => [
  {
    heading: "AI 内容是什么",
    body: [
      "本应用的部分题目、反馈、练习计划、报告和对话由 AI 生成，语音识别和评分也由程序自动完成。它们可能不准确、不完整，只供语言练习参考，不是医学诊断或治疗建议。",
    ],
  },
  {
    heading: "怎样使用，怎样反馈",
    body: [
      `请结合自己的情况判断，重要的事情请先问家人、指导者或医生。发现错误或不合适的内容，请写信到${operator.serviceEmail}告诉我们。`,
    ],
  },
];

/**
 * One section without a heading. The tests rely on its five lines and on the company name being
 * first.
 */
export const contactSections = ({ operator }: LegalSettings): LegalDocumentSection[] => [
  {
    body: [
      operator.companyName,
      operator.registeredAddress,
      `客服电话：${operator.servicePhone}`,
      `客服、投诉与产品反馈邮箱：${operator.serviceEmail}`,
      `个人信息保护、删除与账号注销邮箱：${operator.privacyEmail}`,
    ],
  },
];
