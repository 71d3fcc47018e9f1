import { classes, SafeImage } from "@/core/ui";

type StructureImageFrameProps = { src: string; alt: string; fallbackText: string; className?: string };

/** The picture above a sentence. Its height leaves room for the words below it on a phone. */
export function StructureImageFrame({ src, alt, fallbackText, className }: StructureImageFrameProps) {
  return (
    <div
      className={classes(
        "aspect-4/3 shrink-0 overflow-hidden rounded-card bg-white shadow-card",
        className ?? "h-[clamp(7rem,100dvh-38.5rem,18rem)] md:h-[clamp(9rem,34dvh,22rem)]",
      )}
    >
      <SafeImage src={src} alt={alt} fallbackText={fallbackText} className="size-full" />
    </div>
  );
}
