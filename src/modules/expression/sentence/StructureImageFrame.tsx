import { classes, SceneFrame } from "@/core/ui";

type StructureImageFrameProps = { src: string; alt: string; fallbackText: string; className?: string };

/** The picture above a sentence, as high as the words below it allow. */
export const StructureImageFrame = ({ className, ...picture }: StructureImageFrameProps) => (
  <SceneFrame
    {...picture}
    className={classes("answer-glow", className ?? "max-h-72 min-h-28 flex-1 md:max-h-88")}
  />
);
