/*
 * Holds the state and the steps by which an administrator answers a password reset request.
 * Approving takes two steps: openReset remembers the request, then handleApproveReset checks the
 * typed password and sends it. Rejecting takes one step with a question in between. Both stop
 * while the page is busy, ask again who is signed in before they change anything, and have the
 * data read anew after success.
 */
import { createPageStore, NO_MESSAGES, validatePassword } from "@/core";
import { type AccessServices, ADMINISTRATORS_ONLY, describeFailure, isAdministrator } from "./accessDeps";
import type { AccessCenterData, AccessCenterResetRequest } from "./types";
import { describePerson } from "./userRows";

/** Somebody else sets this password, so it is longer than one's own must be. */
const RESET_PASSWORD_MIN_LENGTH = 8;

/**
 * The username written in the request goes before the one joined from the account, which is empty
 * where no account was found.
 */
const describeRequester = (request: AccessCenterResetRequest): string =>
  describePerson({
    id: request.userId,
    name: request.patientName,
    username: request.username || request.patientUsername,
  });

/**
 * Closing also empties the typed password, so it doesn't stay in the store.
 */
const CLOSED = { open: null, newPassword: "" };

/** Answers to forgotten passwords: a new one, or no. */
export function createPasswordResets(
  services: Pick<
    AccessServices,
    "getCurrentUser" | "adminResetUserPassword" | "rejectPasswordReset" | "confirm"
  >,
  getData: () => AccessCenterData | null,
  reload: () => Promise<void>,
) {
  const page = createPageStore(
    {
      ...NO_MESSAGES,
      /** The request whose new password is being typed, with the name shown for it. */
      open: null as { id: string; userId: string; name: string } | null,
      newPassword: "",
      rejectingId: null as string | null,
    },
    "[AccessCenter]",
  );

  // Starts with an empty password and without old messages, so nothing typed for one request
  // carries over to the next.
  const openReset = ({ id, userId, username }: AccessCenterResetRequest) =>
    page.set({ open: { id, userId, name: username || userId }, newPassword: "", error: "", success: "" });

  // While a reset is under way the form stays open, so that its outcome has a place to appear.
  function closeReset(): void {
    if (!page.getState().isBusy) page.set({ ...CLOSED, error: "" });
  }

  async function handleApproveReset(): Promise<void> {
    // Taken before the first await: what is sent is the request and password as they were when the
    // button was pressed.
    const { open, newPassword, isBusy } = page.getState();
    if (!open || isBusy) return;
    await page.startOver();
    if (!isAdministrator(services)) return page.refuse(ADMINISTRATORS_ONLY);
    const rule = validatePassword(newPassword);
    if (!rule.valid) return page.refuse(rule.message);
    // Comes after the general rule, so a password of 7 characters that passes there is still
    // refused here.
    if (newPassword.length < RESET_PASSWORD_MIN_LENGTH) {
      return page.refuse(`密码至少需要${RESET_PASSWORD_MIN_LENGTH}位字符`);
    }
    await page.work(async () => {
      const { id, userId, name } = open;
      const { success, message } = await services.adminResetUserPassword(userId, name, newPassword, id);
      // The service can also say no without throwing. The form then stays open with the password
      // in it, for another try.
      if (!success) return page.refuse(message);
      page.set({ ...CLOSED, success: message });
      // Not waited for, so the success message doesn't depend on how long the reading takes.
      void reload();
    }, describeFailure("密码重置失败"));
  }

  async function handleRejectReset(requestId: string): Promise<void> {
    if (page.getState().isBusy) return;
    await page.startOver();
    if (!isAdministrator(services)) return page.refuse(ADMINISTRATORS_ONLY);
    // The request may be gone from the data by now; the question then names its bare id.
    const request = getData()?.passwordResetRequests.find(({ id }) => id === requestId);
    const name = request ? describeRequester(request) : requestId;
    // A no ends here, before rejectingId is set or anything is sent.
    if (!services.confirm(`确定拒绝此密码重置请求？\n${name}`)) return;
    // Tells the screen which of the listed requests is being worked on; isBusy alone couldn't say
    // that.
    page.set({ rejectingId: requestId });
    await page.work(async () => {
      await services.rejectPasswordReset(requestId);
      page.set({ success: `已拒绝密码重置请求：${name}` });
      void reload();
    }, describeFailure("拒绝请求失败"));
    page.set({ rejectingId: null });
  }

  return { page, openReset, closeReset, handleApproveReset, handleRejectReset };
}

export type PasswordResets = ReturnType<typeof createPasswordResets>;
