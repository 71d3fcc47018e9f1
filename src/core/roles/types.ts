/** patient = learner, therapist = guide. */
export const USER_ROLES = ["patient", "therapist", "family", "admin"] as const;
export type UserRole = (typeof USER_ROLES)[number];

export type PatientSummary = {
  id: string;
  username: string;
  name: string;
  age: number;
  gender: string;
  stage: string;
  avatarSeed: string;
  avatarUrl?: string;
};

export type UserSummary = PatientSummary & {
  idNumber: string;
  educationYears: number;
  streak: number;
  role: UserRole;
};

export type TherapistSummary = {
  /** The guide's row id, not the user id. */
  id: string;
  userId?: string;
  name: string;
  username: string;
  employeeId?: string;
};

export type PatientTherapistRelationSummary = {
  patientId: string;
  patientName: string;
  patientUsername: string;
  /** As the relation stores it: the guide's row id, or the user id of a guide without such a row. */
  therapistId: string;
  therapistName: string;
  therapistUsername: string;
  /** A suspended guide sees none of their learners. */
  isTherapistActive: boolean;
};

export type FamilyRegistrationCode = {
  codeId: string;
  code: string;
  status: string;
  patientUserId: string;
  /** null: never expires. */
  codeExpiresAt: string | null;
  usedBy: string | null;
  usedAt: string | null;
  activeFamilyCount: number;
  unusedFamilyCodeCount: number;
  maxFamilyCount: number;
};

export type FamilyCodeCheck = {
  codeId: string;
  code: string;
  role: "family";
  codeType: "family";
  patientId?: string;
  canRegisterFamily: true;
  familyUsedCount: number;
  maxFamilyCount: number;
  codeExpiresAt?: string;
};

export type PasswordResetRequest = {
  id: string;
  user_id: string;
  username: string;
  id_number_last4: string;
  status: "pending" | "approved" | "rejected";
  created_at: string;
  processed_at: string | null;
};
