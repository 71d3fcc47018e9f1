import type { AssessmentSubtest } from "./types";

/** What learners and guides call each part of the assessment, in both wordings. */
export const ASSESSMENT_SUBTEST_LABELS: Readonly<
  Record<AssessmentSubtest, readonly [mandarin: string, cantonese: string]>
> = {
  naming: ["命名", "命名"],
  repetition: ["复述", "複述"],
  comprehension: ["听觉理解", "聽覺理解"],
  description: ["图片描述", "圖片描述"],
};
