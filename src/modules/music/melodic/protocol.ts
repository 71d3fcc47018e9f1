import type { DemoKind } from "../sound/melody";

export type MITStepAction = "LISTEN_HUM" | "UNISON" | "UNISON_FADE" | "REPEAT_IMMEDIATE" | "ANSWER";

interface MITStep {
  action: MITStepAction;
  name: string;
  description: string;
  /** What the listen button plays. */
  demo: DemoKind;
  /** The last step is the learner's alone: nothing sounds while it is recorded. */
  isRecordedInSilence?: true;
}

/** From humming along to saying the phrase alone. */
export const MIT_PROTOCOLS: readonly MITStep[] = [
  { action: "LISTEN_HUM", name: "1. 哼鸣", description: "请听旋律，并尝试闭口哼唱", demo: "tones" },
  { action: "UNISON", name: "2. 联合吟诵", description: "点击录音，跟随声音一起吟诵", demo: "full" },
  {
    action: "UNISON_FADE",
    name: "3. 联合吟诵伴淡出",
    description: "人声逐渐变小，请您继续吟诵",
    demo: "fading",
  },
  {
    action: "REPEAT_IMMEDIATE",
    name: "4. 独立复述",
    description: "听完后，请立即复述这一句",
    demo: "tones",
  },
  {
    action: "ANSWER",
    name: "5. 回答问题",
    description: "这一句唱的是什么？",
    demo: "full",
    isRecordedInSilence: true,
  },
];
