/*
 * Uploads an object in two steps: it asks the application's API for a signed address, then sends
 * the bytes there with a PUT. The caller gets the object's address, made of host and key, only
 * after the PUT succeeded. Asking is repeated after lost connections and certain statuses, while
 * the PUT is made once. Both steps have deadlines, and no state is kept between calls.
 */
import { CONNECTION_FAILURE, errorMessage, withDeadline } from "@/core";
import type { ServiceAccess } from "../recognition/cloudAsr";

export interface UploadSignRequest {
  resourceType: "speech" | "metadata" | "assessment";
  scopeType: "user";
  scopeId: string;
  contentType: string;
}

interface UploadSignResponse {
  /** Takes exactly one PUT. */
  signedUrl: string;
  objectKey: string;
  host: string;
}

export interface SignedUploadDeps extends ServiceAccess {
  now: () => number;
  wait: (milliseconds: number) => Promise<void>;
}

const SIGN_ENDPOINT = "/api/uploads/sign";
const SIGN_ATTEMPTS = 3;
const SIGN_RETRY_MS = 500;
const SIGN_TIMEOUT_MS = 15_000;
const LONGEST_WAIT_MS = 5000;
const UPLOAD_TIMEOUT_MS = 30_000;
const RETRYABLE_SIGN_STATUSES: readonly number[] = [408, 429, 500, 502, 503, 504];

/**
 * Keeps a wait between 0 and 5 seconds: a date already past gives 0, and a server that asks for
 * 120 seconds gets 5.
 */
const limitWait = (milliseconds: number) => Math.min(LONGEST_WAIT_MS, Math.max(0, milliseconds));

/** The wait that a refusal asks for, as seconds or as a date; nothing when it asks for none. */
function getRetryAfterMs(response: Response, now: number): number | undefined {
  const header = response.headers.get("Retry-After");
  if (!header) return undefined;
  // A date becomes NaN here, which fails the comparison below and falls through to the date
  // parser.
  const seconds = Number(header);
  if (seconds > 0) return limitWait(seconds * 1000);
  const date = Date.parse(header);
  return Number.isNaN(date) ? undefined : limitWait(date - now);
}

/** Puts objects into the operator's private storage, each through an address signed for it alone. */
export function createSignedUpload({ fetch, getHeaders, now, wait }: SignedUploadDeps) {
  async function requestSignedUpload(request: UploadSignRequest, attempt = 1): Promise<UploadSignResponse> {
    const isLastAttempt = attempt === SIGN_ATTEMPTS;
    // Doubles with each attempt: 500 ms after the first and 1000 ms after the second. The third is
    // the last and waits for nothing.
    let waitMs = SIGN_RETRY_MS * 2 ** (attempt - 1);
    let response: Response;
    let text: string;
    try {
      // One answer that never comes would keep all later samples waiting.
      [response, text] = await withDeadline(SIGN_TIMEOUT_MS, async (signal) => {
        const answer = await fetch(SIGN_ENDPOINT, {
          method: "POST",
          headers: await getHeaders({ "Content-Type": "application/json" }),
          body: JSON.stringify({ app: "aphasia", ...request }),
          signal,
        });
        // A body that can't be read becomes empty text, so that the status still decides what
        // happens next.
        return [answer, await answer.text().catch(() => "")];
      });
    } catch (error) {
      // Only errors whose message looks like a lost connection are worth another attempt; others
      // go to the caller at once.
      if (isLastAttempt || !CONNECTION_FAILURE.test(errorMessage(error))) throw error;
      console.warn(
        `[Sync] Signed URL request error, retrying ${attempt}/${SIGN_ATTEMPTS} after ${waitMs}ms:`,
        error,
      );
      await wait(waitMs);
      return requestSignedUpload(request, attempt + 1);
    }
    // Stands outside the `try`, so an answer that isn't JSON rejects without another attempt.
    if (response.ok) return JSON.parse(text);

    const { status } = response;
    if (isLastAttempt || !RETRYABLE_SIGN_STATUSES.includes(status)) {
      throw new Error(`Failed to get signed URL: ${status} ${text}`.trim());
    }
    // `??` rather than `||`, because 0 is a valid answer that means no wait at all.
    waitMs = getRetryAfterMs(response, now()) ?? waitMs;
    console.warn(
      `[Sync] Signed URL request failed (${status}), retrying ${attempt}/${SIGN_ATTEMPTS} after ${waitMs}ms`,
    );
    await wait(waitMs);
    return requestSignedUpload(request, attempt + 1);
  }

  async function putSignedUpload(url: string, body: Blob, contentType: string): Promise<void> {
    const response = await withDeadline(UPLOAD_TIMEOUT_MS, (signal) =>
      fetch(url, { method: "PUT", headers: { "Content-Type": contentType }, body, signal }),
    );
    if (!response.ok) throw new Error(`OSS upload failed: ${response.status} ${response.statusText}`);
  }

  /** Answers with the address under which the object is kept. */
  async function upload(
    resourceType: UploadSignRequest["resourceType"],
    scopeId: string,
    body: Blob,
    contentType: string,
  ): Promise<string> {
    const request = { resourceType, scopeType: "user", scopeId, contentType } as const;
    const { signedUrl, objectKey, host } = await requestSignedUpload(request);
    // Must use the content type named in the signing request, which is why both take the same
    // argument.
    await putSignedUpload(signedUrl, body, contentType);
    return `${host}/${objectKey}`;
  }

  return {
    upload,

    uploadJsonDocument(
      resourceType: "metadata" | "assessment",
      scopeId: string,
      document: object,
    ): Promise<string> {
      const contentType = "application/json";
      const body = new Blob([JSON.stringify(document, null, 2)], { type: contentType });
      return upload(resourceType, scopeId, body, contentType);
    },
  };
}

export type SignedUpload = ReturnType<typeof createSignedUpload>;
