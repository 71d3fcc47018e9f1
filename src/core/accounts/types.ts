import type { TrainingLanguage } from "../locale";
import type { UserRole } from "../roles";

/** One practice-background record, shown to users as "练习背景". Absent values are empty texts. */
export type MedicalRecord = {
  /** The backend's row id, or "local-background-" and a time for a record that only this device has. */
  id: string;
  clinicalDiagnosis: string;
  onsetDate: string;
  education: string;
  dialect: string;
  diagnosis: string;
  paralysisSide: string;
  brunnstrom: string;
  adlScore: string;
  sensoryImpairment: string;
  swallowingDisorder: string;
  oralApraxia: string;
  pastHistory: string;
  otherInfo: string;
  createdAt?: string;
  /** The id that the backend's row gets, so that a background whose answer got lost isn't stored twice. */
  rowId?: string;
};

export type AssessmentRecord = {
  /** The backend's row id, or "local-" and a time for a record that only this device has. */
  id: string;
  date: string;
  content: string;
  /** Image addresses or data URLs. */
  images: string[];
  assessmentId?: string;
  /** The whole result of a standard assessment, as the assessment stored it. */
  assessmentData?: unknown;
};

export type UserProfile = {
  username: string;
  name: string;
  age: number;
  /** Empty where nobody has said it. */
  gender: "male" | "female" | "";
  /** The account security code: proves the owner in a password-reset request. */
  idNumber: string;
  educationYears: number;
  /** The backend's user id, or "local-" and a time for an account that exists only on this device. */
  id: string;
  stage: string;
  /** Seed of the generated avatar, or an image address. */
  avatarSeed: string;
  avatarUrl?: string;
  streak: number;
  dialect?: string;
  trainingLanguage?: TrainingLanguage;
  medicalRecords: MedicalRecord[];
  assessmentRecords: AssessmentRecord[];
  role: UserRole;
  employeeId?: string;
  /** Family accounts: the linked learner's user id. */
  relatedPatientId?: string;
  /** Only on its way from a sign-up form to `registerUser`; stored nowhere. */
  password?: string;
};

/** What an account operation answers; the message is the text to show. */
export type AccountResult = { success: boolean; message?: string; user?: UserProfile };

/** An account's entry on this device. */
export type LocalProfile = Omit<
  UserProfile,
  "idNumber" | "password" | "medicalRecords" | "assessmentRecords"
> & {
  /** Accounts that exist only here; the backend keeps the others' codes. */
  idNumber?: string;
  /** Salted one-way hash of the password of an account that exists only here. */
  passwordVerifier?: string;
};

/** What a sign-up form fills in. */
export type SignUpProfile = Pick<
  UserProfile,
  "username" | "name" | "age" | "gender" | "idNumber" | "educationYears"
> &
  Partial<UserProfile>;

export type SignUpOptions = {
  /** The account must be made in the backend; no fallback to this device alone. */
  requireCloud?: boolean;
  /** The learner to whom a new family account is linked. */
  patientId?: string;
  relationship?: string;
  employeeId?: string;
  /** User id of the guide whom a new learner chose. */
  therapistUserId?: string;
};
