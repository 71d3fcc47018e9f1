/*
 * Holds the personal center's own wording in two scripts and picks one at the moment of the call.
 * `describeRefusal` builds on this: it recognises some refusals by pattern and answers with one of
 * these texts, while a message it doesn't know passes through as it is.
 */
import { CONNECTION_FAILURE, getLanguagePreference } from "@/core";
import { SECURITY_CODE_NOTE } from "../signUp";

/**
 * Each entry is a pair, and the position counts: Mandarin first, Cantonese second. `satisfies`
 * checks the pairs without widening the keys, so `centerText` accepts existing names only and a
 * misspelt one doesn't compile.
 */
const TEXTS = {
  wrongPassword: ["用户名或密码不对，请检查后再试。", "用戶名或者密碼唔啱，請檢查之後再試。"],
  noServer: ["服务暂时没有回应。请过一会儿再试。", "服務暫時冇回應。請過一陣再試。"],
  offline: ["连不上网络。请检查网络后再试。", "連唔到網絡。請檢查網絡之後再試。"],
  documentCut: [
    "这份材料很长，只读了前面的部分。后面的内容请您自己补上。",
    "呢份材料好長，淨係讀咗前面嗰部分。後面嘅內容請你自己補返。",
  ],
  signUpUnsaved: [
    "注册还没有完成。\n现在离开，已经填写的内容会丢失。确定要离开吗？",
    "註冊仲未完成。\n而家離開，已經填咗嘅內容會冇咗。確定要離開？",
  ],
  guideUnread: [
    "指导者工号没能核对，所以还没有指导者。可以请管理员稍后为您分配。",
    "指導者編號核對唔到，所以仲未有指導者。可以請管理員遲啲幫你安排。",
  ],
  familyCode: ["家属码", "家屬碼"],
  familyCodeHelp: [
    "选填。家属请填写练习者给的家属码，练习者请留空。",
    "可以唔填。家屬請填練習者畀嘅家屬碼，練習者請留空。",
  ],
  joinsAsFamily: ["将以家属身份注册。", "會以家屬身份註冊。"],
  noLearner: ["暂未关联练习者", "暫時未關聯練習者"],
  noLearnerHelp: [
    "请联系指导者或管理员绑定练习者账户，之后就能在这里查看和填写。",
    "請聯絡指導者或者管理員綁定練習者賬戶，之後就可以喺度睇同埋填寫。",
  ],
  securityCodeNote: [
    SECURITY_CODE_NOTE,
    "請設定8至20個英文字母或者數字，用嚟申請搵返密碼。請務必記住，唔好填身份證號、銀行卡號呢類真實資料。",
  ],
  passwordAgain: ["确认密码", "確認密碼"],
  passwordAgainHelp: ["请再次输入密码", "請再輸入一次密碼"],
  codeNotSaved: [
    "其他资料已保存，但账号安全码没有改成。请稍后再试。",
    "其他資料已經儲存，但係賬號安全碼改唔到。請遲啲再試。",
  ],
  codeIsSet: ["已设置，请妥善保存", "已經設定，請好好保管"],
  switchCamera: ["切换摄像头", "轉換鏡頭"],
  cameraFailed: ["无法访问摄像头", "無法訪問攝像頭"],
  wordFailed: ["Word文档解析失败，请检查文档格式或内容。", "Word 檔案讀唔到，請檢查檔案格式或者內容。"],
  pdfUnread: ["PDF文件读取失败", "PDF 檔案讀取唔到"],
  pdfFailed: ["PDF文件识别失败，请检查文件内容。", "PDF 檔案識別唔到，請檢查檔案內容。"],
  imageFailed: ["图片识别失败，请检查网络连接或图片格式。", "圖片識別唔到，請檢查網絡或者圖片格式。"],
  keepText: ["保存", "儲存"],
  assessmentAdded: ["文本评估记录添加成功！", "文本評估記錄添加成功！"],
  assessmentFailed: ["处理失败", "處理失敗"],
  backgroundFailed: ["保存失败", "儲存唔到"],
  nothingToSave: ["还没有填写内容。请至少填写一项再保存。", "仲未填內容。請最少填一項先至儲存。"],
  communicationNeeds: ["沟通需求", "溝通需要"],
  practiceFocus: ["练习方向", "練習方向"],
  practicePreferences: ["练习偏好", "練習喜好"],
  supportNeeds: ["支持需求", "需要嘅支援"],
  noConnection: ["现在连不到云端", "而家連唔到雲端"],
  deviceOnly: ["未配置云端数据库或使用本地账户", "未設定雲端資料庫，或者用緊本機賬號"],
  reportMissing: ["暂时打不开这份报告，请稍后再试。", "暫時開唔到呢份報告，請遲啲再試。"],
  reportBadge: ["可查看完整报告", "可查看完整報告"],
  backToList: ["返回列表", "返回列表"],
  recordsUnread: [
    "以前的记录暂时读不到，但没有丢失。请检查网络后重试。",
    "以前嘅記錄暫時讀唔到，但係冇唔見。請檢查網絡之後再試。",
  ],
  practiceIsElsewhere: ["练习者的训练记录在“家属看板”里", "練習者嘅訓練記錄喺「家屬看板」度"],
  notDeleted: ["没有删除成功，记录还在。请检查网络后再试。", "刪除唔到，記錄仲喺度。請檢查網絡之後再試。"],
  syncCheck: ["数据同步检查", "數據同步檢查"],
  deleteRecord: ["删除", "刪除"],
  keptFile: ["文件还在，可以再试一次：", "檔案仲喺度，可以再試一次："],
} as const satisfies Record<string, readonly [mandarin: string, cantonese: string]>;

/** The personal center's own words, in the language that is set at this moment. */
export function centerText(key: keyof typeof TEXTS): string {
  // "zh-HK" takes index 1, any other interface language index 0. The result is a plain string that
  // doesn't follow a later switch, so call this while rendering or when the message is needed, and
  // don't keep the result in a module constant.
  return TEXTS[key][getLanguagePreference().uiLanguage === "zh-HK" ? 1 : 0];
}

export const CONSENTS_MISSING = "请先阅读并勾选用户协议、隐私政策和敏感个人信息处理同意";

/**
 * The first match wins, so a narrow pattern belongs above a broad one. Don't give a pattern the
 * `g` flag: `test` would then remember its position between calls and could miss a match.
 */
const KNOWN_REFUSALS: readonly (readonly [RegExp, keyof typeof TEXTS])[] = [
  [/invalid login credentials/i, "wrongPassword"],
  [/no answer of the server/, "noServer"],
  [CONNECTION_FAILURE, "offline"],
];

/** The account service words some refusals in English, which the browser's console keeps for whoever is asked for help. */
export function describeRefusal(message: string): string {
  // "Invalid login credentials" matches the first pattern in spite of its capital, gives
  // `wrongPassword`, and ends as the sentence about a wrong user name or password.
  const known = KNOWN_REFUSALS.find(([pattern]) => pattern.test(message));
  return known ? centerText(known[1]) : message;
}
