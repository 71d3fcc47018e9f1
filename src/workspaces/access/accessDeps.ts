import {
  adminResetUserPassword,
  adminSetPatientAppTherapist,
  CONNECTION_FAILURE,
  getCurrentUser,
  rejectPasswordReset,
} from "@/core";
import { loadAccessCenterData } from "./accessData";

/** The services that the access center stands on. */
export const ACCESS_SERVICES = {
  getCurrentUser,
  loadAccessCenterData: () => loadAccessCenterData(),
  adminSetPatientAppTherapist,
  adminResetUserPassword,
  rejectPasswordReset,
  confirm: (question: string) => window.confirm(question),
};

export type AccessServices = typeof ACCESS_SERVICES;

export const ADMINISTRATORS_ONLY = "权限中心仅限管理员操作";

/** Asked anew before each change: the administrator may have signed out in another tab. */
export const isAdministrator = ({ getCurrentUser }: Pick<AccessServices, "getCurrentUser">): boolean =>
  getCurrentUser()?.role === "admin";

/** Says for a broken connection what it means; every other reason is the backend's own text. */
export const describeFailure = (fallback: string) => (reason: string) =>
  CONNECTION_FAILURE.test(reason)
    ? "网络中断，没有收到答复。请刷新后核对，再决定是否重试。"
    : reason || fallback;
