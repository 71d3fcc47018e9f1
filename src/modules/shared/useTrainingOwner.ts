import { useState } from "react";
import { getCurrentUser, type TrainingOwner } from "@/core";

/**
 * Whoever started the session with this key; null for a guest. Another tab may sign them out, or somebody else in, before
 * it ends. Who has been signed out there goes on practising under the own name.
 */
export function useTrainingOwner(sessionKey: string): TrainingOwner | null {
  const [session, setSession] = useState(() => ({ key: sessionKey, owner: getCurrentUser() }));
  if (session.key === sessionKey) return session.owner;
  const owner = getCurrentUser() ?? session.owner;
  setSession({ key: sessionKey, owner });
  return owner;
}
