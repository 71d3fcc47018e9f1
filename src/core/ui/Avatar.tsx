import { classes } from "./classes";

type AvatarProps = {
  src: string;
  /** Takes the place of a picture that can't be loaded. */
  spare?: string;
  className?: string;
};

/** A person's picture beside the name, which says who it is. */
export function Avatar({ src, spare, className }: AvatarProps) {
  return (
    <img
      key={src}
      src={src}
      alt=""
      loading="lazy"
      onError={({ currentTarget }) => {
        if (spare && currentTarget.getAttribute("src") !== spare) currentTarget.src = spare;
      }}
      className={classes("shrink-0 rounded-full bg-sunk object-cover", className)}
    />
  );
}
