import type { ComponentProps } from "react";
import { classes } from "./classes";
import { SafeImage } from "./SafeImage";

/**
 * The white card of a scene; our pictures are square. `className` gives it a width, or in a column a height: the other
 * follows.
 */
export const SceneFrame = ({ className, ...picture }: ComponentProps<typeof SafeImage>) => (
  <div className={classes("relative aspect-square rounded-tile bg-white shadow-card", className)}>
    <div className="absolute inset-2">
      <SafeImage {...picture} className="size-full rounded-chip" />
    </div>
  </div>
);
