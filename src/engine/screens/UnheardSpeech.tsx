import { Notice } from "@/core/ui";

/** What the server makes of speech, in the learner's words. Trying again would help nobody, so nothing speaks of it. */
export const UNHEARD_SPEECH = {
  coming: { mandarin: "再过几分钟就能听懂您说的话。", cantonese: "再過幾分鐘就聽得明你講嘅嘢。" },
  none: { mandarin: "这里没法给您说的话评分。", cantonese: "你講嘅嘢，呢度評唔到分。" },
} as const;

type UnheardSpeechNoticeProps = { speech: keyof typeof UNHEARD_SPEECH; isCantonese: boolean };

/** Nobody has failed. */
export const UnheardSpeechNotice = ({ speech, isCantonese }: UnheardSpeechNoticeProps) => (
  <Notice meaning="info" className="px-3! py-1! low:text-note">
    {UNHEARD_SPEECH[speech][isCantonese ? "cantonese" : "mandarin"]}
  </Notice>
);
