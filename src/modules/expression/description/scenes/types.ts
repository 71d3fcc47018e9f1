/** What the learner can be asked about a scene, in the order of the buttons. */
export const DESCRIPTION_PROMPT_KEYS = ["person", "time", "place", "action", "process", "reason"] as const;
export type DescriptionPromptKey = (typeof DESCRIPTION_PROMPT_KEYS)[number];
export type DescriptionPrompts = Readonly<Record<DescriptionPromptKey, string>>;

export interface PictureScene {
  id: number;
  title: string;
  titleHant: string;
  /** Asset path; a few pictures serve two scenes. */
  img: string;
  /** One sentence without final punctuation. */
  description: string;
  descriptionHant: string;
  /** Level 1 only: three key words joined by " — ". */
  referenceKeywords?: string;
  referenceKeywordsHant?: string;
  level: number;
  prompts: DescriptionPrompts;
  promptsHant: DescriptionPrompts;
}
