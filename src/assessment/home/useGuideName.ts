/*
 * Looks up a guide's display name for the advice on a plan. The hook returns undefined while the
 * name is being read, when none is found and when reading fails, so callers need a title without
 * it.
 */
import { useEffect, useState } from "react";
import { backendClient, IS_BACKEND_CONFIGURED } from "@/core";

async function readGuideName(guideId: string): Promise<string | undefined> {
  const find = (table: string, columns: string, key: string) =>
    backendClient
      .from(table)
      .select(columns)
      .eq(key, guideId)
      .maybeSingle<{ name: string; username?: string }>()
      .throwOnError();
  const { data: profile } = await find("profiles", "name, username", "id");
  // An empty name gives way to the username. A profile that exists ends the search, even if both
  // are empty.
  if (profile) return profile.name || profile.username;
  // Profiles are read only of present guides; whoever stood in for one may be gone again.
  return (await find("therapists", "name", "user_id")).data?.name;
}

export function useGuideName(guideId: string | undefined): string | undefined {
  const [name, setName] = useState<string>();
  useEffect(() => {
    // Cleared when the guide changes or the component goes, so a late answer can't put the
    // previous guide's name on screen.
    let isCurrent = true;
    setName(undefined);
    if (!guideId || !IS_BACKEND_CONFIGURED) return;
    readGuideName(guideId).then(
      (found) => isCurrent && setName(found || undefined),
      (error) => console.warn("[Dashboard] load therapist display name failed:", error),
    );
    return () => {
      isCurrent = false;
    };
  }, [guideId]);
  return name;
}
