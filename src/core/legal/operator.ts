type Environment = Readonly<Record<string, string | undefined>>;

/** Who runs an installation. What the build wasn't told is empty. */
export type OperatorInfo = {
  companyName: string;
  registeredAddress: string;
  privacyEmail: string;
  serviceEmail: string;
  servicePhone: string;
  /** How long data is kept, as the privacy policy says it. */
  dataRetention: string;
};

export const readOperatorInfo = (env: Environment): OperatorInfo => ({
  companyName: env.VITE_OPERATOR_COMPANY_NAME ?? "",
  registeredAddress: env.VITE_OPERATOR_REGISTERED_ADDRESS ?? "",
  privacyEmail: env.VITE_OPERATOR_PRIVACY_EMAIL ?? "",
  serviceEmail: env.VITE_OPERATOR_SERVICE_EMAIL ?? "",
  servicePhone: env.VITE_OPERATOR_SERVICE_PHONE ?? "",
  dataRetention: "12个月",
});

/** The build's own settings; a tool that runs in Node has none and brings its own. */
export const BUILD_ENVIRONMENT = (import.meta.env ?? {}) as Environment;

export const OPERATOR_INFO: OperatorInfo = readOperatorInfo(BUILD_ENVIRONMENT);
