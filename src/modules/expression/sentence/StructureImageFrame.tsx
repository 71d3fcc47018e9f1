import { classes, SafeImage } from "@/core/ui";

type StructureImageFrameProps = { src: string; alt: string; fallbackText: string; className?: string };

/** The picture above a sentence, as high as the words below it allow. */
export function StructureImageFrame({ src, alt, fallbackText, className }: StructureImageFrameProps) {
  return (
    <div
      className={classes(
        "relative aspect-4/3 overflow-hidden rounded-card bg-white shadow-card",
        className ?? "max-h-72 min-h-28 flex-1 md:max-h-88",
      )}
    >
      <div className="absolute inset-0">
        <SafeImage src={src} alt={alt} fallbackText={fallbackText} className="size-full" />
      </div>
    </div>
  );
}
