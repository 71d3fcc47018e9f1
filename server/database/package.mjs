// Read once when the package loads, hence before the imports below.
process.env.EXPERIMENTAL_STORAGE = "1";

export const { App, appliedVersions, recordVersion } = await import("@supabase/lite");
export const { createPgliteConnection } = await import("@supabase/lite/pglite");
