import type { PhoneOrigins } from "@/core/native";
import { parseAddress } from "../parseAddress";

interface SignedUpload {
  signedUrl: string;
  host?: string;
}

async function readSignedUpload(response: Response): Promise<SignedUpload | undefined> {
  try {
    const payload = await response.clone().json();
    return parseAddress(payload?.signedUrl) ? payload : undefined;
  } catch {
    return undefined;
  }
}

/** The same path, query and fragment on another origin: the signature covers them. */
function moveTo(origin: string, address: string): string {
  const { pathname, search, hash } = new URL(address);
  return Object.assign(new URL(origin), { pathname, search, hash }).href;
}

/**
 * The endpoint signs uploads for the address by which it knows its storage; phones reach it by another. An answer
 * without an upload goes back as it came, so that the caller reads what went wrong.
 */
export function createUploadRewrite({ productionOrigin, privateUploadOrigin }: PhoneOrigins) {
  return async function rewriteSignedUploadResponse(response: Response): Promise<Response> {
    // The production server then keeps the uploads itself, and its own addresses are right.
    if (privateUploadOrigin === productionOrigin || !response?.ok) return response;
    const upload = await readSignedUpload(response);
    if (!upload) return response;
    const headers = new Headers(response.headers);
    headers.delete("content-length");
    headers.set("content-type", "application/json");
    const moved = {
      ...upload,
      signedUrl: moveTo(privateUploadOrigin, upload.signedUrl),
      host: privateUploadOrigin,
    };
    const { status, statusText } = response;
    return new Response(JSON.stringify(moved), { status, statusText, headers });
  };
}
