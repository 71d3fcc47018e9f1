/** What the learner reads for each failure: simplified for Mandarin, traditional for Cantonese. */
export const RECORDER_MESSAGES = {
  insecure_context: {
    simplified:
      "当前浏览器认为这个网页不是安全环境，无法调用麦克风。请使用可信 HTTPS 域名访问，或换用 Chrome/Edge。",
    traditional:
      "目前瀏覽器認為這個網頁不是安全環境，無法使用麥克風。請使用可信 HTTPS 網域，或改用 Chrome/Edge。",
  },
  missing_get_user_media: {
    simplified: "当前浏览器不支持网页麦克风接口。请换用 Chrome/Edge，或升级系统浏览器。",
    traditional: "目前瀏覽器不支援網頁麥克風介面。請改用 Chrome/Edge，或更新系統瀏覽器。",
  },
  missing_recorder: {
    simplified: "当前浏览器不支持网页录音编码。请换用 Chrome/Edge，或升级浏览器。",
    traditional: "目前瀏覽器不支援網頁錄音編碼。請改用 Chrome/Edge，或更新瀏覽器。",
  },
  consent_declined: {
    simplified: "录音未开始。只有在您同意语音授权后，系统才会调用麦克风。",
    traditional: "錄音未開始。只有在您同意語音授權後，系統才會使用麥克風。",
  },
  permission_denied: {
    simplified: "麦克风权限被拒绝。请在浏览器或系统设置中允许此网站使用麦克风。",
    traditional: "麥克風權限被拒絕。請在瀏覽器或系統設定中允許此網站使用麥克風。",
  },
  device_not_found: {
    simplified: "没有检测到可用麦克风。请检查设备麦克风或耳机权限。",
    traditional: "未偵測到可用麥克風。請檢查裝置麥克風或耳機權限。",
  },
  device_busy: {
    simplified: "麦克风暂时不可用，可能被其他应用占用。请关闭其他录音应用后重试。",
    traditional: "麥克風暫時不可用，可能被其他應用佔用。請關閉其他錄音應用後重試。",
  },
  unknown: {
    simplified: "无法打开麦克风。请检查浏览器权限，或换用 Chrome/Edge。",
    traditional: "無法開啟麥克風。請檢查瀏覽器權限，或改用 Chrome/Edge。",
  },
} as const;

/**
 * Derived from the table, so a new entry there is a new code, and a code without texts cannot be
 * named. Errors carry this type, which lets getRecorderErrorMessage index the table without a
 * check for a missing entry.
 */
export type RecorderErrorCode = keyof typeof RECORDER_MESSAGES;
/**
 * Object.keys is typed as string[], hence the cast; it holds because the table is a fixed literal.
 * The order is that of the entries, from "insecure_context" to "unknown".
 */
export const RECORDER_ERROR_CODES = Object.keys(RECORDER_MESSAGES) as RecorderErrorCode[];
