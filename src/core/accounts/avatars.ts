import { AVATAR_URL, type BackendClient } from "../config";
import type { UserProfile } from "./types";

/** Addresses come from rows that others wrote: anything but a picture on the web or in the address itself is a seed. */
const isPicture = (address: string): boolean => /^(https?:\/\/|data:image\/)/i.test(address);

type Portrayed = Pick<UserProfile, "avatarSeed"> & Partial<Pick<UserProfile, "avatarUrl" | "name">>;

/** A picture for a user, a seed or an image address; without any of them, the same neutral face. */
export function getAvatarUrl(user?: Portrayed | string | null): string {
  if (user && typeof user !== "string") {
    const { avatarUrl = "", avatarSeed, name } = user;
    return isPicture(avatarUrl) ? avatarUrl : getAvatarUrl(avatarSeed || name || "default");
  }
  const seed = user || "default";
  return isPicture(seed) ? seed : `${AVATAR_URL}?seed=${encodeURIComponent(seed)}`;
}

function readAsDataUrl(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

type UploadDeps = { client: BackendClient; hasValidSession: () => Promise<boolean>; now: () => number };

export function createAvatarUpload({ client, hasValidSession, now }: UploadDeps) {
  /** The picture's public address, or the picture itself as a data URL when the backend can't take it. */
  return async function uploadAvatar(file: File, userId: string): Promise<string> {
    if (!(await hasValidSession())) return readAsDataUrl(file);
    try {
      const extension = file.name.split(".").pop() || "jpg";
      const path = `avatars/${userId}/avatar-${now()}.${extension}`;
      const { storage } = await client.loadServices();
      const bucket = storage.from("app-assets");
      const { error } = await bucket.upload(path, file, { cacheControl: "3600", upsert: false });
      if (!error) return bucket.getPublicUrl(path).data.publicUrl;
      console.warn("Avatar upload failed:", error.message);
    } catch (error) {
      console.warn("Avatar upload failed:", error);
    }
    return readAsDataUrl(file);
  };
}
