export { App, appliedVersions, recordVersion } from "@supabase/lite";
export { createPgliteConnection } from "@supabase/lite/pglite";
