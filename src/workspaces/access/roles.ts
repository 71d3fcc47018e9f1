/*
 * Maps stored role and status words to the few roles, labels and colours that the screen knows.
 * Words outside the tables get a default, so no lookup comes back empty-handed.
 */
import type { UserRole } from "@/core";

/**
 * Keys are in lower case because the lookup lowers the stored word first: "GUIDE" becomes "guide"
 * and gives therapist, while "learner" and null fall through to patient.
 */
const ROLE_GROUPS: Readonly<Record<string, UserRole>> = {
  admin: "admin",
  administrator: "admin",
  therapist: "therapist",
  guide: "therapist",
  family: "family",
};

/** Former versions stored other words for the same roles. */
export const normalizeAccessRole = (role?: string | null): UserRole =>
  ROLE_GROUPS[(role ?? "").toLowerCase()] ?? "patient";

export const ROLE_LABELS: Readonly<Record<UserRole, string>> = {
  patient: "练习者",
  therapist: "指导者",
  family: "家属",
  admin: "管理员",
};

export const accessRoleLabel = (role?: string | null): string => ROLE_LABELS[normalizeAccessRole(role)];

const RED = "bg-wrong-soft text-wrong";
const ORANGE = "bg-help-soft text-help";
/**
 * Unlike roles, statuses are matched exactly, so "Active" would get the neutral colours.
 */
const STATUS_TONES: Readonly<Record<string, string>> = {
  active: "bg-correct-soft text-correct",
  pending: "bg-almost-soft text-almost",
  suspended: ORANGE,
  paused: ORANGE,
  revoked: RED,
  deleted: RED,
  expired: RED,
  rejected: RED,
};

export const accessStatusBadgeClass = (status?: string | null): string =>
  STATUS_TONES[status ?? ""] ?? "bg-sunk text-muted";
