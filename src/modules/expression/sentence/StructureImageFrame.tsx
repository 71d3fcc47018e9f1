import { classes, SceneFrame } from "@/core/ui";

type StructureImageFrameProps = { src: string; alt: string; fallbackText: string; className?: string };

/** The picture that belongs to a sentence, on its card; as high as the words below it allow. */
export const StructureImageFrame = ({ className, ...picture }: StructureImageFrameProps) => (
  <SceneFrame
    {...picture}
    className={classes(
      "shrink-0 shadow-none!",
      className ?? "h-[clamp(6rem,22dvh,18rem)] low:h-24 enlarged:h-20 sideways:h-20",
    )}
  />
);
