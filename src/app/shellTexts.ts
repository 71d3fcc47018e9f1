/*
 * Holds the shell's wording as pairs of strings and hands out one half of a pair on request. The
 * language is read anew at each call, so nothing here has to be told when the setting changes. A
 * text that a caller has already stored keeps the language it was fetched in.
 */
import { getLanguagePreference } from "@/core";

/**
 * The position carries the language: Mandarin first, Cantonese second, and swapping a pair would
 * go unnoticed by the compiler. `satisfies` demands exactly two strings per entry, while the keys
 * stay literal, so that `shellText` refuses a key that isn't here. The placeholder {view} in
 * `coming` is returned as it stands; filling it in is left to the caller.
 */
const TEXTS = {
  sessionMissing: ["登录状态已失效，请重新登录。", "登入狀態已經失效，請重新登入。"],
  sessionUnknown: ["登录状态暂时无法确认，请检查网络后重试。", "暫時確認唔到登入狀態，請檢查網絡之後再試。"],
  guestLocked: ["登录后可使用该训练模块和完整难度级别。", "登入之後就可以用呢個訓練同所有難度級別。"],
  inactivity: [
    "您已较长时间未操作。为保护账号安全，系统将在继续闲置后自动退出。",
    "你有一段時間冇用過。為咗保護賬號，再唔用嘅話，系統會自動登出。",
  ],
  leaveRoom: [
    "正在云训练室中。\n离开后当前房间画面会退出，请确认是否离开？",
    "而家喺雲訓練室入面。\n離開之後會退出呢個房間，確定要離開嗎？",
  ],
  openMenu: ["打开导航菜单", "打開導航選單"],
  enterFullScreen: ["全屏显示", "全螢幕顯示"],
  leaveFullScreen: ["退出全屏", "退出全螢幕"],
  aiNoticeLabel: ["AI 内容说明", "AI 內容說明"],
  aiNotice: [
    "本应用包含AI生成内容，仅供言语练习参考，不构成医学诊断或治疗建议。",
    "呢個應用有AI生成嘅內容，只供言語練習參考，唔係醫學診斷或者治療建議。",
  ],
  aiNoticeOk: ["知道了", "知道喇"],
  aiNoticeClose: ["知道了，关闭 AI 内容说明", "知道喇，關閉 AI 內容說明"],
  loadingPage: ["正在加载...", "載入緊..."],
  comingTitle: ["功能即将上线", "功能即將推出"],
  coming: ["该模块 ({view}) 正在马不停蹄开发中，敬请期待。", "呢個模塊 ({view}) 努力開發緊，敬請期待。"],
  pageFailed: ["这一页打不开", "呢一頁開唔到"],
  pageFailedAdvice: [
    "已保存的练习记录不会丢失。请检查网络，再重新加载。",
    "已經儲存嘅練習記錄唔會唔見。請檢查網絡，再重新載入。",
  ],
  newVersionWaits: [
    "应用有新版本。做完或离开这一页后会自动更新，到时就能打开。",
    "應用有新版本。做完或者離開呢一頁之後會自動更新，到時就開到。",
  ],
  pageTooNew: [
    "已保存的练习记录不会丢失。这部设备的浏览器太旧，请更新系统，或者换一部较新的手机。",
    "已經儲存嘅練習記錄唔會唔見。呢部機嘅瀏覽器太舊，請更新系統，或者換部新啲嘅手機。",
  ],
  appFailed: ["应用打不开。请检查网络，再重新加载。", "應用開唔到。請檢查網絡，再重新載入。"],
  appTooNew: [
    "应用打不开。这部设备的浏览器太旧，请更新系统，或者换一部较新的手机。",
    "應用開唔到。呢部機嘅瀏覽器太舊，請更新系統，或者換部新啲嘅手機。",
  ],
  reload: ["重新加载", "重新載入"],
  backToHome: ["返回首页", "返回首頁"],
  backToAccess: ["返回权限中心", "返回權限中心"],
  foldSidebar: ["收起侧边栏", "收起側邊欄"],
  unfoldSidebar: ["展开侧边栏", "展開側邊欄"],
  statusUnknown: ["状态确认中", "狀態確認中"],
  statusMissing: ["需要重新登录", "需要重新登入"],
  familyCodesUnread: ["家属码读取失败", "家屬碼讀取失敗"],
  familyCodeMade: ["家属码已生成", "家屬碼已生成"],
  familyCodeNotMade: ["家属码生成失败", "家屬碼生成失敗"],
  familyCodeCopied: ["家属码已复制", "家屬碼已複製"],
  makeFamilyCode: ["生成家属码", "生成家屬碼"],
  copy: ["复制", "複製"],
  familyCodeUsed: ["已绑定家属账号", "已綁定家屬賬號"],
  expiryBefore: ["在", "請於"],
  expiryAfter: ["前完成注册", "前完成註冊"],
  familyCodeLasting: ["家属码长期有效", "家屬碼長期有效"],
  signInOrUp: ["登录 / 注册", "登入 / 註冊"],
  guestPromptTitle: ["体验更完整的训练", "體驗更完整嘅訓練"],
  guestPrompt: [
    "登录后即可使用全部训练模块和难度级别，还能保存你的训练记录",
    "登入後即可使用全部訓練模組同難度級別，亦可以保存你嘅訓練記錄",
  ],
  guestPromptStay: ["继续体验", "繼續體驗"],
  guestPromptSignIn: ["去登录", "去登入"],
} as const satisfies Record<string, readonly [mandarin: string, cantonese: string]>;

/** The shell's own words, in the language that is set at this moment. */
export function shellText(key: keyof typeof TEXTS): string {
  // Only "zh-HK" selects the second string; every other interface language gets the first.
  return TEXTS[key][getLanguagePreference().uiLanguage === "zh-HK" ? 1 : 0];
}
