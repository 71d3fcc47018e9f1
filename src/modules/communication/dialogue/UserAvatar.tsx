/*
 * Finds the signed-in user's picture and draws it, or a person icon when there is none or it
 * doesn't load.
 */
import { UserRound } from "lucide-react";
import { useEffect, useState } from "react";
import { getAvatarUrl, getCurrentUser } from "@/core";
import { classes } from "@/core/ui";
import { AVATAR } from "./ScenarioAvatar";

const USER_KEY = "aphasia_current_user_cache";

function readPicture(): string {
  // A seed wins over a stored address. With neither, or with nobody signed in, the result is empty
  // and leads to the icon.
  const { avatarSeed, avatarUrl, gender } = getCurrentUser() ?? {};
  return avatarSeed ? getAvatarUrl({ avatarSeed, gender }) : (avatarUrl ?? "");
}

/** The learner's picture; it follows a change in another tab. */
export function useUserPicture(): string {
  const [picture, setPicture] = useState(readPicture);
  useEffect(() => {
    const onChange = ({ key }: StorageEvent) => {
      // Where the other tab has left no user, the last picture stays.
      if (key === USER_KEY && getCurrentUser()) setPicture(readPicture());
    };
    window.addEventListener("storage", onChange);
    return () => window.removeEventListener("storage", onChange);
  }, []);
  return picture;
}

export function UserAvatar({ picture }: { picture: string }) {
  // Holds the address that failed and not a mere flag, so a new picture gets its own try.
  const [missing, setMissing] = useState("");
  if (!picture || missing === picture) {
    return (
      <span className={classes(AVATAR, "grid place-items-center bg-tint-teal text-deep-teal")}>
        <UserRound aria-hidden className="size-7" />
      </span>
    );
  }
  return (
    <img
      src={picture}
      alt="用户"
      onError={() => setMissing(picture)}
      className={classes(AVATAR, "bg-white object-cover")}
    />
  );
}
