/*
 * Writes the privacy policy as nine sections, filling in the operator, the product and the
 * services from the settings. The fourth section says where data goes: sentences about the
 * operator's own server arrive finished, and those about outside services are made here by
 * `describe`. The Chinese numerals are part of the headings, so adding or moving a section means
 * renumbering by hand.
 */
import type { OperatorInfo } from "./operator";
import type { OutsideService } from "./outsideServices";
import type { LegalSettings } from "./settings";
import type { LegalDocumentSection } from "./types";

/**
 * Joins the fields of a step into two sentences and supplies the punctuation itself, so `when`,
 * `data` and `purpose` must be fragments without a final stop. `purpose` has to continue the
 * sentence, as "用来生成声音" does.
 */
const describe = ({ title, when, data, purpose, name }: OutsideService): string =>
  `${title}：${when}，会把${data}发送出去，${purpose}。处理方：${name}。`;

/** Also what those read who are about to sign up. */
export const describeRetention = ({ dataRetention }: Pick<OperatorInfo, "dataRetention">): string =>
  `账号使用期间，我们保存为你提供服务所需要的信息。停止使用后，最长再保存${dataRetention}，到期后删除或匿名处理；法律要求保存更久的，按法律办理。存在设备上的数据，会留到你清除它们或卸载应用为止。`;

/**
 * Speech recognition is in just one of the two service lists: without
 * VITE_SERVICE_SPEECH_RECOGNITION it is in `ownServices`, and with a name there it is in
 * `outsideServices`. The other six steps are in `outsideServices` even when nobody is named, with
 * the placeholder as the name. The fourth section therefore has seven paragraphs either way, one
 * for each step.
 */
export const privacySections = ({
  operator,
  product,
  outsideServices,
  ownServices,
}: LegalSettings): LegalDocumentSection[] => [
  {
    heading: "一、谁在处理你的信息",
    body: [
      `“${product.name}”的个人信息处理者是${operator.companyName}，地址：${operator.registeredAddress}。个人信息保护邮箱：${operator.privacyEmail}，客服电话：${operator.servicePhone}。`,
      "这份政策适用于本应用的手机版和网页版。它说明我们收集什么、为什么收集、交给谁处理，以及你怎样查看、更正和删除。",
    ],
  },
  {
    heading: "二、我们收集什么，为什么需要",
    body: [
      "注册和登录：用户名、密码、姓名、年龄、性别、受教育年限和账号安全码。用来建立账号、安排合适的练习，以及帮你找回密码。云端不保存密码原文。没有这些信息就不能注册，但不注册也能试用部分练习。",
      "练习和评估：录音、识别出的文字、手写内容、所选答案、用时、分数、难度和练习计划。用来判断回答、调整难度、保存进展。与你关联的指导者和家属可以看到你的练习记录；在云训练室里，指导者还能看到你的作答、听到你上传的录音。",
      "你主动提供的资料：头像、练习背景和以前的评估资料。用来让练习更适合你。不提供这些资料，仍然可以练习。",
      "设备上保存的数据：登录状态、语言设置、练习记录、录音和已播放过的声音会存在这台设备里，断网时也不会丢。另外，你同意法律文件时，我们会记下文件版本、时间、页面地址和浏览器类型，作为同意的凭证。",
    ],
  },
  {
    heading: "三、设备权限、敏感信息与单独同意",
    body: [
      "麦克风：只有你开始录音时才会使用。第一次录音前，应用会单独问你是否同意。不同意就不会录音，不需要录音的练习照常可用。",
      "摄像头和文件：只有你自己选择拍照或上传时才会使用。应用不会在后台查看你的照片和文件。",
      "健康背景、评估记录和语音属于敏感个人信息。我们会请你单独同意后再处理。你可以不同意，也可以之后撤回；撤回不影响之前已经完成的处理。",
    ],
  },
  { heading: "四、信息怎样经过各项服务", body: [...ownServices, ...outsideServices.map(describe)] },
  {
    heading: "五、委托处理、外部服务与组件",
    body: [
      "上面写明处理方的各项服务，由我们委托他们提供。我们只把完成这一步所需要的信息交给他们，并要求他们只按我们的委托处理、保密和保护信息。",
      "手机版还带有录音、语音播放和应用更新等组件。它们在你的设备上运行，清单和用途见《权限、SDK、安装与更新说明》。",
      "除了委托处理、你要求分享、得到你的单独同意或法律要求的情形，我们不会把你的个人信息提供给别人，也不会出售。",
    ],
  },
  {
    heading: "六、保存多久，怎样保护",
    body: [
      describeRetention(operator),
      "云端数据按账号分开，只有你本人、与你关联的指导者和家属，以及得到授权的管理人员可以查看。如果发生信息泄露等安全事件，我们会及时补救，并按法律要求通知你和主管部门。",
    ],
  },
  {
    heading: "七、你的权利：查看、更正、复制、删除、撤回和注销",
    body: [
      "你可以在个人中心查看和修改个人资料、更换密码、清空练习记录，也可以撤回本机的同意。",
      `要复制或删除云端信息、撤回其他同意，或注销账号，请写信到${operator.privacyEmail}。这些申请由客服人工处理。我们会先核对身份，但不会向你要密码。`,
      "我们在15个工作日内答复。注销后账号不能恢复，请先保存好自己需要的记录。撤回同意或退出登录，不会自动删除云端数据。",
    ],
  },
  {
    heading: "八、未成年人和监护人",
    body: [
      "本应用主要供成年人使用。不满14周岁的人不能自行注册，请由监护人联系客服协助处理。监护人可以代为查看、更正和删除被监护人的信息。如果发现未经监护人同意收集了儿童信息，我们会尽快删除。",
    ],
  },
  {
    heading: "九、更新、通知与联系",
    body: [
      "这份政策有重要变化时，我们会更换版本号并在应用内公布。处理目的、方式或信息种类有变化的，会重新请你同意。",
      `个人信息问题：${operator.privacyEmail}。客服与投诉：${operator.serviceEmail}。电话：${operator.servicePhone}。如果对答复不满意，你也可以向主管部门投诉。`,
    ],
  },
];
