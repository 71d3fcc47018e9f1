import {
  backendClient,
  errorMessage,
  IS_BACKEND_CONFIGURED,
  isLocalId,
  type UserProfile,
  type UserRole,
  withDeadline,
} from "@/core";
import { shellText } from "./shellTexts";

export interface AuthRuntimeStatus {
  status: "guest" | "local_only" | "session_unknown" | "session_missing" | "authenticated";
  /** The shell treats the user as signed in. */
  authenticated: boolean;
  /** False while no account session is confirmed. */
  canUseProtectedFeatures: boolean;
  userId?: string;
  role?: UserRole;
  reason?: string;
  shouldClearLocalUser: boolean;
}

const STATUSES = {
  guest: { authenticated: false, canUseProtectedFeatures: false, shouldClearLocalUser: false },
  local_only: { authenticated: true, canUseProtectedFeatures: true, shouldClearLocalUser: false },
  session_unknown: { authenticated: true, canUseProtectedFeatures: false, shouldClearLocalUser: false },
  session_missing: { authenticated: false, canUseProtectedFeatures: false, shouldClearLocalUser: true },
  authenticated: { authenticated: true, canUseProtectedFeatures: true, shouldClearLocalUser: false },
} as const;

/** The client library renews a token for up to half a minute; a tap can't wait that long for its answer. */
const SESSION_ANSWER_MS = 5_000;
/** A session that still holds is on the device, and a renewal can't succeed. */
const OFFLINE_ANSWER_MS = 500;

export interface SessionSource {
  isBackendConfigured: boolean;
  getSession(): Promise<{ data: { session: { user?: unknown } | null }; error: { message: string } | null }>;
}

const backendSession: SessionSource = {
  isBackendConfigured: IS_BACKEND_CONFIGURED,
  getSession: () => backendClient.auth.getSession(),
};

/** What the backend says about the session of the user whom this device remembers. */
export async function resolveAuthRuntimeStatus(
  user: Pick<UserProfile, "id" | "role"> | null,
  source: SessionSource = backendSession,
): Promise<AuthRuntimeStatus> {
  if (!user?.id) return { status: "guest", ...STATUSES.guest };
  const answer = (status: keyof typeof STATUSES, reason?: string): AuthRuntimeStatus => ({
    status,
    ...STATUSES[status],
    userId: user.id,
    role: user.role || "patient",
    ...(reason && { reason }),
  });

  if (!source.isBackendConfigured || isLocalId(user.id)) return answer("local_only");
  try {
    const { data, error } = await withDeadline(
      navigator.onLine ? SESSION_ANSWER_MS : OFFLINE_ANSWER_MS,
      () => source.getSession(),
      () => new Error("session_timeout"),
    );
    if (error) return answer("session_unknown", error.message || "session_unknown");
    return data.session?.user ? answer("authenticated") : answer("session_missing", "session_missing");
  } catch (error) {
    return answer("session_unknown", errorMessage(error, "session_unknown"));
  }
}

export function describeAuthRuntimeStatus({ status, reason }: AuthRuntimeStatus): string {
  if (status === "session_missing") return shellText("sessionMissing");
  if (status === "session_unknown") return shellText("sessionUnknown");
  return reason ?? "";
}
