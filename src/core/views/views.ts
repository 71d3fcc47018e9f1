import type { UserRole } from "../roles/types";

/**
 * Every view of the application, by which all navigation happens, with what holds for it:
 * "training" marks a practice in progress, which no sign-out may interrupt; "guest" opens it without an account;
 * "family" is open to family members; "ai" shows the one-time notice on AI-generated content; "online" needs the
 * account's session. Every other view opens at once, whatever the session and the network are like: the results of a
 * training wait for them, and a page says by itself what can't be read.
 */
const VIEWS = {
  LOGIN: "",
  DASHBOARD: "ai",
  PERSONAL_INFO: "ai family",
  AI_THERAPIST: "ai family",
  CLOUD_TRAINING_ROOM: "training online ai",
  ACCESS_CENTER: "",
  LISTENING_WORD: "training guest",
  LISTENING_SEMANTIC: "training",
  LISTENING_SENTENCE: "training",
  LISTENING_FUNCTIONAL: "training",
  LISTENING_SOUND_DISCRIMINATION: "training",
  LISTENING_SPEECH_DISCRIMINATION: "training",
  EXPRESSION_INTENT: "training ai",
  EXPRESSION_NAMING: "training guest ai",
  EXPRESSION_PHONOLOGICAL: "",
  EXPRESSION_FILL_BLANK: "training ai",
  EXPRESSION_SENTENCE: "training ai",
  EXPRESSION_STRUCTURE: "training ai",
  EXPRESSION_FUNCTIONAL: "training ai",
  EXPRESSION_NUMBER_PRACTICE: "training",
  EXPRESSION_PHRASE_PRACTICE: "training",
  READING_WORD: "training guest",
  READING_WORD_FORM: "training",
  READING_SENTENCE: "training",
  READING_PARAGRAPH: "training",
  READING_FUNCTIONAL: "training",
  READING_FUNCTIONAL_LIFE: "training",
  READING_SEMANTIC_PRACTICE: "training",
  READING_SENTENCE_PRACTICE: "training",
  WRITING_COPY: "training guest ai",
  WRITING_DICTATION: "training ai",
  WRITING_FREE: "training ai",
  WRITING_CATEGORY_COPY: "training ai",
  WRITING_CLOZE: "training ai",
  WRITING_SENTENCE_IMITATION: "training ai",
  SPEECH_PHONEME: "training",
  SPEECH_SYLLABLE: "training",
  SPEECH_ORAL_MOTOR: "training guest",
  SPEECH_TONE: "training",
  SPEECH_TONGUE_TWISTER: "training",
  AAC_BOARD: "training",
  AAC_SCENARIO: "training ai",
  MUSIC_RAS: "training ai",
  MUSIC_MIT: "training ai",
  MUSIC_CREATION: "training ai",
  STORY: "training ai",
  SPECIAL_POEM_READING: "training",
  THERAPIST_DASHBOARD: "",
  THERAPIST_PATIENTS: "",
  THERAPIST_PATIENT_DETAIL: "",
  FAMILY_DASHBOARD: "family",
  ADMIN_DASHBOARD: "",
  ADMIN_USERS: "",
  ADMIN_CODES: "",
  ASSESSMENT: "online ai",
} as const;

export type ViewState = keyof typeof VIEWS;

export const VIEW_IDS = Object.keys(VIEWS) as readonly ViewState[];

const viewsMarked = (mark: string): readonly ViewState[] =>
  VIEW_IDS.filter((view) => VIEWS[view].split(" ").includes(mark));

export const TRAINING_VIEWS = /* @__PURE__ */ viewsMarked("training");
export const GUEST_ALLOWED_VIEWS = /* @__PURE__ */ viewsMarked("guest");
export const FAMILY_ALLOWED_VIEWS = /* @__PURE__ */ viewsMarked("family");
export const AI_NOTICE_VIEWS = /* @__PURE__ */ viewsMarked("ai");

const ONLINE_VIEWS = /* @__PURE__ */ viewsMarked("online");

export const isTrainingView = (view: ViewState): boolean => TRAINING_VIEWS.includes(view);
export const isOnlineView = (view: ViewState): boolean => ONLINE_VIEWS.includes(view);
/** The assessment is no training, but can as little be done half: no sign-out may interrupt it. */
export const isPracticeView = (view: ViewState): boolean => isTrainingView(view) || view === "ASSESSMENT";
export const isGuestAllowedView = (view: ViewState | null | undefined): boolean =>
  Boolean(view) && GUEST_ALLOWED_VIEWS.includes(view!);
export const isFamilyAllowedView = (view: ViewState): boolean => FAMILY_ALLOWED_VIEWS.includes(view);

const HOME_VIEWS: Partial<Record<UserRole, ViewState>> = {
  therapist: "THERAPIST_DASHBOARD",
  family: "FAMILY_DASHBOARD",
  admin: "ADMIN_DASHBOARD",
};

/** Where a role starts, and where every page's "back" leads. */
export const getRoleHomeView = (role: UserRole): ViewState => HOME_VIEWS[role] ?? "DASHBOARD";
