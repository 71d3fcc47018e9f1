export {
  findTherapistByEmployeeId,
  getAllTherapists,
  getAllUsers,
  getTherapistPatients,
} from "./directory";
export {
  consumeFamilyRegistrationCode,
  createFamilyRegistrationCode,
  describeFamilyCodeError,
  listFamilyRegistrationCodes,
  validateRegistrationCode,
} from "./familyCodes";
export {
  adminResetUserPassword,
  getPasswordResetRequests,
  rejectPasswordReset,
  submitPasswordResetRequest,
} from "./passwordResets";
export { adminSetPatientAppTherapist, getAllPatientTherapistRelations } from "./relations";
export {
  bindPatientToTherapist,
  detectUserRole,
  getFamilyPatientId,
  initializeRoleRecord,
  isUserRole,
} from "./roleRecords";
export type * from "./types";
export { USER_ROLES } from "./types";
