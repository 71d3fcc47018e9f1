/** Settings of a phone release. */
export interface PhoneOrigins {
  /** Where the shell serves the application's files to itself. */
  localOrigin: string;
  /** Where the backend and the operator's endpoints answer. */
  productionOrigin: string;
  /** Where signed uploads go. */
  privateUploadOrigin: string;
}

type Environment = Readonly<Record<string, string | undefined>>;

export function readPhoneOrigins(env: Environment = import.meta.env): PhoneOrigins {
  const productionOrigin = env.VITE_PRODUCTION_ORIGIN ?? "";
  return {
    localOrigin: env.VITE_LOCAL_ORIGIN || "https://localhost",
    productionOrigin,
    privateUploadOrigin: env.VITE_PRIVATE_UPLOAD_ORIGIN || productionOrigin,
  };
}
