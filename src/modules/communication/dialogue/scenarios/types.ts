/** A scene from daily life, in which an AI partner plays the other person. */
export interface DialogueScenario {
  id: string;
  name: string;
  nameHant: string;
  /** Whom the partner plays. */
  role: string;
  roleHant: string;
  /** Asset paths. */
  img: string;
  avatar: { male: string; female: string };
  /** The partner's first words. */
  intro: string;
  introHant: string;
  /** The partner's task. */
  instruction: string;
  instructionHant: string;
}

export interface SceneTexts {
  name: string;
  role: string;
  intro: string;
  /** Who the partner is, and what they help to practise. */
  task: string;
  /** The scene's own, beside those that hold in every scene. */
  rules: readonly [string, string, string];
}

export interface SceneInBothLanguages {
  mandarin: SceneTexts;
  cantonese: SceneTexts;
}
