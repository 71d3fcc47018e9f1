import { getLanguagePreference } from "@/core";

const TEXTS = {
  wrongPassword: ["用户名或密码不对，请检查后再试。", "用戶名或者密碼唔啱，請檢查之後再試。"],
  offline: ["连不上网络。请检查网络后再试。", "連唔到網絡。請檢查網絡之後再試。"],
  familyCode: ["家属码", "家屬碼"],
  familyCodeHelp: [
    "选填。家属请填写练习者给的家属码，练习者请留空。",
    "可以唔填。家屬請填練習者畀嘅家屬碼，練習者請留空。",
  ],
  codeNotSaved: [
    "其他资料已保存，但账号安全码没有改成。请稍后再试。",
    "其他資料已經儲存，但係賬號安全碼改唔到。請遲啲再試。",
  ],
  cameraFailed: ["无法访问摄像头", "無法訪問攝像頭"],
} as const satisfies Record<string, readonly [mandarin: string, cantonese: string]>;

/** The personal center's own words, in the language that is set at this moment. */
export function centerText(key: keyof typeof TEXTS): string {
  return TEXTS[key][getLanguagePreference().uiLanguage === "zh-HK" ? 1 : 0];
}

export const CONSENTS_MISSING = "请先阅读并勾选用户协议、隐私政策和敏感个人信息处理同意";

const KNOWN_REFUSALS: readonly (readonly [RegExp, keyof typeof TEXTS])[] = [
  [/invalid login credentials/i, "wrongPassword"],
  [/fetch|network|timeout/i, "offline"],
];

/** The account service words some refusals in English; the original stays for whoever is asked for help. */
export function describeSignInRefusal(message: string): string {
  const known = KNOWN_REFUSALS.find(([pattern]) => pattern.test(message));
  return known ? `${centerText(known[1])}（${message}）` : message;
}
