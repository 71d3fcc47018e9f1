import type { ComponentProps } from "react";
import { classes, SafeImage } from "@/core/ui";
import { ChoiceTile } from "./ChoiceTile";

type PictureTileProps = Omit<ComponentProps<typeof ChoiceTile>, "onError"> & {
  src: string;
  /** Stands below the picture. */
  name?: string;
  /** What the picture shows, where no name says it and it isn't the answer. */
  alt?: string;
  /** In the place of a picture that can't be loaded. */
  fallbackText?: string;
  onError?: () => void;
  /** On a phone held sideways there is room for the name beside the picture. */
  isWide?: boolean;
};

/** A picture to tap. Its size is that of the grid, so that all of them are seen at once. */
export function PictureTile(props: PictureTileProps) {
  const { src, name, alt = "", fallbackText = name, onError, isWide, className, children, ...tile } = props;
  const picture = (
    <SafeImage {...{ src, alt, fallbackText, onError }} className="mx-auto aspect-square h-full max-w-full" />
  );
  return (
    <ChoiceTile
      {...tile}
      className={classes(
        // What became of it stands at the corner, not on the picture.
        "relative [&>svg]:absolute [&>svg]:top-2 [&>svg]:right-2 [&>svg]:z-1 [&>svg]:rounded-full [&>svg]:bg-white",
        name && "flex-col px-1.5 py-2",
        isWide && "sideways:flex-row",
        className,
      )}
    >
      {name ? (
        <>
          <span className="relative min-h-12 flex-1 self-stretch">
            <span className="absolute inset-0">{picture}</span>
          </span>
          <span className={classes("text-lead leading-tight", isWide && "sideways:w-1/2 sideways:text-base")}>
            {name}
          </span>
        </>
      ) : (
        <span className="absolute inset-2">{picture}</span>
      )}
      {children}
    </ChoiceTile>
  );
}
