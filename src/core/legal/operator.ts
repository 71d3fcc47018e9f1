const env = import.meta.env as Record<string, string | undefined>;

/** Who runs this installation; the values come with the build. */
export const OPERATOR_INFO = {
  companyName: env.VITE_OPERATOR_COMPANY_NAME ?? "",
  registeredAddress: env.VITE_OPERATOR_REGISTERED_ADDRESS ?? "",
  privacyEmail: env.VITE_OPERATOR_PRIVACY_EMAIL ?? "",
  serviceEmail: env.VITE_OPERATOR_SERVICE_EMAIL ?? "",
  servicePhone: env.VITE_OPERATOR_SERVICE_PHONE ?? "",
  dataRetention: "12个月",
};
