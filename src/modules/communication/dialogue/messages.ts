/** One line of the talk. */
export interface DialogueMessage {
  /** "model" is the partner, and the screen itself where it has something to say. */
  role: "user" | "model";
  text: string;
  /** Said by the screen: no partner stands behind it. */
  isNotice?: true;
  /** A cry for help, or what answers it: no part of what is practised and judged. */
  isCare?: true;
}

/** "connecting": the dialogue is being started, or the partner is about to answer. */
export type DialogueConnectionStatus = "disconnected" | "connecting" | "connected";

/** In one wording for both languages. */
export const NOTICES = {
  starting: "正在初始化对话系统...",
  recognizing: "正在识别语音...",
  unheard: "抱歉，没有听清，请再说一遍。",
  unrecognized: "语音识别失败，请重试。",
  unsent: "抱歉，无法获取回复，请稍后重试。",
  timeIsUp: "【系统提示】对话时间已结束,正在为您生成评估报告...",
};

export const toNotice = (text: string): DialogueMessage => ({ role: "model", text, isNotice: true });
