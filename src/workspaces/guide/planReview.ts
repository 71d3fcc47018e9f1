/** What the guide may do with a plan, and what is asked before. */
export const PLAN_ACTIONS = {
  save: {
    button: "保存修改",
    title: "确认保存修改",
    message: "保存修改后将推送给练习者，确认继续？",
    done: "修改已保存，练习者半分钟内就能看到。",
    failed: "的练习计划没有保存，请稍后重试。",
  },
  approve: {
    button: "批准",
    title: "确认通过计划",
    message: "通过后练习者将按此计划进行练习，确认继续？",
    done: "计划已批准，练习者半分钟内就能看到。",
    failed: "的练习计划没有批准，请稍后重试。",
  },
  reject: {
    button: "拒绝",
    title: "确认退回计划",
    message: "退回后练习者的当前计划将被清空，练习者可重新制定计划。确认继续？",
    done: "计划已退回，练习者可以重新制定。",
    failed: "的练习计划没有退回，请稍后重试。",
  },
} as const;

export type PlanReviewAction = keyof typeof PLAN_ACTIONS;
