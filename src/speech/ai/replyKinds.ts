/** What can be asked for, as a model is told. */
export const REPLY_KINDS = {
  line: "情景对话里，店员、医生、家人等角色当面对练习者说的一句话",
  story: "给练习者朗读的小故事",
  verses: "两句歌词",
  feelings: "对练习者在歌词里写的感受的回应",
  written: "练习者在纸上手写的文字",
  comment: "给练习者看的，对他这次作答或对话的点评或提示",
  fact: "病历或练习档案里，关于一个人的一项记录",
  finding: "一个人的语言能力评估结果",
  report: "给练习者看的练习报告或计划里的话",
} as const;

export type ReplyKind = keyof typeof REPLY_KINDS;
