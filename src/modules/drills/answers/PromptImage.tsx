import { classes, SafeImage } from "@/core/ui";
import type { GEFItem } from "@/engine";

type PromptImageProps = { item: GEFItem; fallbackText: string; className: string };

/** The picture that belongs to a prompt, if it has one. */
export function PromptImage({ item, fallbackText, className }: PromptImageProps) {
  const { imageUrl } = item.stimulus;
  if (!imageUrl) return null;
  return (
    <SafeImage
      src={imageUrl}
      alt="提示图片"
      fallbackText={fallbackText || item.target.text}
      className={classes("shrink-0 rounded-card bg-white p-2 sideways:p-1", className)}
    />
  );
}
