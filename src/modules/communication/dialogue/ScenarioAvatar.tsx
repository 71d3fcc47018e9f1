import { useState } from "react";
import { resolveAssetUrl } from "@/core";
import { classes } from "@/core/ui";

/** Beside every line of a talk. */
export const AVATAR = "size-11 shrink-0 overflow-hidden rounded-full";

/** The partner's portrait, or the first character of the role. */
export function ScenarioAvatar({ src, role }: { src: string; role: string }) {
  const [missing, setMissing] = useState("");
  if (missing === src) {
    return (
      <span
        role="img"
        aria-label={role}
        className={classes(AVATAR, "grid place-items-center bg-tint-orange font-bold text-deep-orange")}
      >
        {role.slice(0, 1)}
      </span>
    );
  }
  return (
    <img
      src={resolveAssetUrl(src)}
      alt={role}
      onError={() => setMissing(src)}
      className={classes(AVATAR, "bg-tint-orange object-cover")}
    />
  );
}
