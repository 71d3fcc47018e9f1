import { AVATAR_URL, BACKEND_URL, type BackendClient } from "../config";
import { getPictureAddress, readAsDataUrl } from "../pictures";
import type { UserProfile } from "./types";

type Portrayed = Pick<UserProfile, "avatarSeed"> &
  Partial<Pick<UserProfile, "avatarUrl" | "name">> & { gender?: string };

/** An uploaded portrait. Rows may have it with the address that the backend had then, and a clinic's address changes. */
const UPLOADED = /^(?:https?:\/\/[^/]+)?(\/storage\/v1\/object\/public\/app-assets\/avatars\/.+)$/;

function findPicture(address: string | undefined): string | undefined {
  const [, path] = UPLOADED.exec(address ?? "") ?? [];
  return path ? BACKEND_URL + path : getPictureAddress(address);
}

/** A picture for a user, a seed or an image address; without any of them, the same neutral face. */
export function getAvatarUrl(user?: Portrayed | string | null): string {
  if (user && typeof user !== "string") {
    const { avatarUrl, avatarSeed, name, gender } = user;
    return findPicture(avatarUrl) ?? findPortrait(avatarSeed || name || "default", gender);
  }
  return findPortrait(user || "default");
}

function findPortrait(seed: string, gender?: string): string {
  const wish = gender ? `gender=${encodeURIComponent(gender)}&` : "";
  return findPicture(seed) ?? `${AVATAR_URL}?${wish}seed=${encodeURIComponent(seed)}`;
}

type UploadDeps = { client: BackendClient; hasValidSession: () => Promise<boolean>; now: () => number };

export function createAvatarUpload({ client, hasValidSession, now }: UploadDeps) {
  /** The picture's path in the backend, or the picture itself as a data URL when the backend can't take it. */
  return async function uploadAvatar(file: File, userId: string): Promise<string> {
    if (!(await hasValidSession())) return readAsDataUrl(file);
    try {
      const extension = file.name.split(".").pop() || "jpg";
      const path = `avatars/${userId}/avatar-${now()}.${extension}`;
      const { storage } = await client.loadServices();
      const bucket = storage.from("app-assets");
      const { error } = await bucket.upload(path, file, { cacheControl: "3600", upsert: false });
      if (!error) return new URL(bucket.getPublicUrl(path).data.publicUrl).pathname;
      console.warn("Avatar upload failed:", error.message);
    } catch (error) {
      console.warn("Avatar upload failed:", error);
    }
    return readAsDataUrl(file);
  };
}
