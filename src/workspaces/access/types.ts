/** One account. Absent texts are empty, here and below. */
export type AccessCenterUser = {
  id: string;
  username: string;
  name: string;
  /** As stored; `normalizeAccessRole` groups it. */
  role: string;
  globalStatus: string;
  createdAt: string | null;
};

export type AccessCenterTherapist = {
  /** The guide's row id, not the user id. */
  id: string;
  userId: string;
  name: string;
  username: string;
  /** A suspended guide sees no learner. */
  isActive: boolean;
};

/** The guide whom an administrator bound to a learner for one application. */
export type AccessCenterGuideBinding = {
  patientUserId: string;
  therapistUserId: string;
  appId: string;
  accessRole: string;
  patientName: string;
  patientUsername: string;
  therapistName: string;
  therapistUsername: string;
};

export type AccessCenterRelation = {
  patientId: string;
  /** As stored: the guide's row id, or the user id of a guide without such a row. */
  therapistId: string;
  status: string;
  relationType: string | null;
  patientName: string;
  patientUsername: string;
  therapistUserId: string | null;
  therapistName: string;
  therapistUsername: string;
};

export type AccessCenterFamilyLink = {
  familyUserId: string;
  patientId: string;
  relationship: string | null;
  status: string;
  familyName: string;
  familyUsername: string;
  patientName: string;
  patientUsername: string;
};

export type AccessCenterResetRequest = {
  id: string;
  userId: string;
  /** As typed into the request. */
  username: string;
  idNumberLast4: string;
  status: string;
  createdAt: string | null;
  processedAt: string | null;
  patientName: string;
  patientUsername: string;
};

export type AccessAuditLogEntry = {
  id: string;
  actorUserId: string | null;
  targetUserId: string | null;
  appId: string | null;
  action: string;
  createdAt: string | null;
  /** Who did it, and to whom: the id of an account that is gone; empty when there was none. */
  actor: string;
  target: string;
};

export type AccessCenterData = {
  /** Newest first, as all lists with a time are. */
  users: readonly AccessCenterUser[];
  therapists: readonly AccessCenterTherapist[];
  guideBindings: readonly AccessCenterGuideBinding[];
  relations: readonly AccessCenterRelation[];
  familyRelations: readonly AccessCenterFamilyLink[];
  passwordResetRequests: readonly AccessCenterResetRequest[];
  auditLogs: readonly AccessAuditLogEntry[];
  /** One text for each source that couldn't be read; it begins with the source's name. */
  warnings: readonly string[];
};

/** What stands where a list has no entry: one that couldn't be read isn't empty. */
export const describeEmpty = ({ warnings }: AccessCenterData, source: string, empty: string): string =>
  warnings.some((warning) => warning.startsWith(`${source}:`)) ? "没有读到，请刷新再试" : empty;
