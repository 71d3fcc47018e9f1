import { SafeImage } from "@/core/ui";

type StructureImageFrameProps = { src: string; alt: string; fallbackText: string };

/** The picture above a sentence. Its height leaves room for the words below it on a phone. */
export function StructureImageFrame({ src, alt, fallbackText }: StructureImageFrameProps) {
  return (
    <div className="mx-auto aspect-4/3 h-[clamp(9rem,27dvh,18rem)] max-w-full shrink-0 overflow-hidden rounded-card bg-white shadow-card">
      <SafeImage src={src} alt={alt} fallbackText={fallbackText} className="size-full" />
    </div>
  );
}
