/** What the product is and what it isn't: said in the same words wherever it matters. */
export const PRODUCT_SCOPE_PARAGRAPHS: readonly [string, string] = [
  "本应用是语言练习工具，供成年人使用，也供由监护人协助的用户使用。它提供说话、听理解、表达、阅读、书写、构音和沟通练习，并提供练习记录、练习评估、练习计划和辅助反馈。",
  "本应用不是医疗器械，不提供诊断、治疗、处方、用药建议、急救服务或临床结论，也不保证练习效果。它不能代替医生、言语治疗师等专业人员。如果突然说不清话、嘴角歪斜、一侧手脚没力气、意识不清，或有其他急性不适，请立即联系医院或拨打当地急救电话。",
];
