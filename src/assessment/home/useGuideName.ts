import { useEffect, useState } from "react";
import { backendClient, IS_BACKEND_CONFIGURED } from "@/core";

export function useGuideName(guideId: string | undefined): string | undefined {
  const [name, setName] = useState<string>();
  useEffect(() => {
    let isCurrent = true;
    setName(undefined);
    if (!guideId || !IS_BACKEND_CONFIGURED) return;
    backendClient
      .from("profiles")
      .select("name, username")
      .eq("id", guideId)
      .maybeSingle()
      .throwOnError()
      .then(
        ({ data }) => isCurrent && setName(data?.name || data?.username || undefined),
        (error) => console.warn("[Dashboard] load therapist display name failed:", error),
      );
    return () => {
      isCurrent = false;
    };
  }, [guideId]);
  return name;
}
