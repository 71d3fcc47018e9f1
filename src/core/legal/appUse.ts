/*
 * Supplies the Chinese texts with which the phone application explains itself: a fixed list of
 * built-in components, and wording that depends on the operator and product settings. The wording
 * comes from one function without side effects, so it can be built from any settings. On import
 * the module calls it once with the build's environment and exports the three parts of the result
 * under names of their own.
 */
import { BUILD_ENVIRONMENT } from "./operator";
import { type LegalSettings, readLegalSettings } from "./settings";

/** Parts of the phone application that handle data on the device. */
type BuiltInComponent = { name: string; role: string; data: string };

export const BUILT_IN_COMPONENTS: readonly BuiltInComponent[] = [
  {
    name: "应用更新插件 NativeAppUpdater",
    role: "下载、核对并安装本应用的官方更新",
    data: "应用版本号、安装包和下载进度",
  },
  { name: "原生运行框架", role: "在手机里打开应用界面，并连接手机功能", data: "应用与手机之间传递的请求" },
  { name: "应用状态插件", role: "读取应用版本，处理返回键、切换前后台和退出", data: "应用版本和运行状态" },
  { name: "录音插件", role: "在你开始录音后使用麦克风", data: "你的录音" },
  { name: "语音播放插件", role: "播放题目、反馈和你的录音", data: "要播放的声音" },
  { name: "系统网页组件", role: "显示应用界面，由手机系统提供", data: "界面内容和保存在本机的数据" },
  { name: "后端客户端库", role: "登录账号，读取和保存云端数据", data: "登录状态、个人资料和练习数据" },
];

/**
 * `gate` has single texts that are picked by name; the other two are lists of paragraphs to be
 * shown in order.
 */
type AppUseTexts = {
  gate: {
    productName: string;
    purpose: string;
    term: string;
    dataEnd: string;
    privacyEmail: string;
    feedbackEmail: string;
    servicePhone: string;
  };
  terms: readonly string[];
  /**
   * Six paragraphs, or seven when at least one outside service that gets recordings has a name.
   */
  permissions: readonly string[];
};

/** What the phone application says before its first start and on its static pages. */
export function createAppUseTexts({ operator, product, listeners }: LegalSettings): AppUseTexts {
  // `readLegalSettings` has already replaced blank operator details with a visible placeholder, so
  // these can go straight into sentences without a check here.
  const { privacyEmail, serviceEmail, servicePhone } = operator;
  return {
    gate: {
      productName: product.name,
      purpose:
        "本应用提供说话、听理解、表达、阅读、书写、构音和沟通练习，并提供练习与评估记录、练习计划和 AI 辅助内容。它不提供医学诊断、治疗方案、处方或急救服务，也不保证练习效果。",
      term: "可以使用哪些功能，取决于账号权限、应用版本和页面上的说明。只有你使用相关功能时，应用才会处理麦克风声音、图片、文件和敏感个人信息。",
      dataEnd: `你可以在个人中心撤回本机的同意。要查看、更正、复制、删除个人信息或注销账号，请写信到${privacyEmail}。数据清理和账号注销由客服人工处理。`,
      privacyEmail,
      feedbackEmail: serviceEmail,
      servicePhone,
    },
    terms: [
      "本应用只用于练习，不能代替医生、言语治疗师等专业人员的判断。",
      "账号只供你本人，或得到授权的家属和机构使用。请保管好密码和账号安全码，不要转让、出售账号，也不要绕过权限限制。",
      "请只上传你有权使用的录音、图片和资料。",
      "因维护、升级、安全、监管要求、外部网络或不可抗力，服务可能变化或暂停。",
      `发现安全问题、错误内容或账号被盗用，请写信到${serviceEmail}，或拨打${servicePhone}。`,
    ],
    permissions: [
      "应用内更新：只有你按下“立即更新”，才会下载官方安装包。安装前会核对包名、版本和签名。安卓的“安装应用”权限只用来更新本应用，安装包只存放在应用自己的缓存里。低于最低支持版本时，需要先更新才能继续使用。",
      "已声明的权限：网络权限只用来连接运营者的服务；麦克风只在你单独同意语音授权、并开始录音后使用。",
      "图片和文件：只通过系统的文件选择窗口，取得你选中的那一份。应用不申请摄像头、相册或存储权限，也不会在后台查看文件。",
      ...(listeners.length > 0
        ? [`可能处理录音的外部服务：${listeners.join("、")}。各项服务处理什么，见《隐私政策》。`]
        : []),
      "本机组件：只用来显示界面，并连接录音、播放和更新等手机功能。",
      `应用标识：包名为${product.packageName}。每次更新都沿用同一包名和签名密钥，防止被假冒的安装包替换。`,
      `应用名称：${product.name}。App备案号：${product.filingNumber}。`,
    ],
  };
}

/**
 * The values are fixed when the module loads. The pure marks tell a bundler that neither call has
 * side effects, so it may drop them where the results go unused.
 */
export const {
  gate: PRIVACY_GATE_TEXT,
  terms: APP_USE_TERMS,
  permissions: APP_PERMISSION_APPENDIX,
} = /* @__PURE__ */ createAppUseTexts(/* @__PURE__ */ readLegalSettings(BUILD_ENVIRONMENT));
