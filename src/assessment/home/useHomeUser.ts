import { useEffect, useSyncExternalStore } from "react";
import { getCurrentUser, refreshUserProfile, type UserProfile } from "@/core";

const USER_CHECK_MS = 1000;

function subscribe(onChange: () => void) {
  const timer = setInterval(onChange, USER_CHECK_MS);
  return () => clearInterval(timer);
}

/** Who is signed in, also when that changes in another tab; null for a guest. */
export function useHomeUser(): UserProfile | null {
  const user = useSyncExternalStore(subscribe, getCurrentUser);
  const userId = user?.id;
  useEffect(() => {
    if (userId) {
      refreshUserProfile().catch((error) => console.warn("[Dashboard] The profile stays as it was:", error));
    }
  }, [userId]);
  return user;
}
