/*
 * A button that tries the device's share sheet first and the clipboard second. Only a copy changes
 * how the button looks: it raises `copies`, which swaps the icon and the label until a timer sets
 * the count back to zero.
 */
import { Check, Share2 } from "lucide-react";
import { useEffect, useState } from "react";
import { classes } from "./classes";

const COPIED_MS = 2000;

type ShareButtonProps = {
  title: string;
  text: string;
  url?: string;
  className?: string;
  /** Empty shows the icon alone. */
  label?: string;
  iconSize?: number;
};

/** Hands a text to the device's share sheet, or copies it where there is none. */
export function ShareButton({
  title,
  text,
  url = window.location.href,
  className = "",
  label = "分享",
  iconSize = 18,
}: ShareButtonProps) {
  // Counts the copies: another one within the two seconds starts them again.
  const [copies, setCopies] = useState(0);
  // Each copy changes the count, so the cleanup stops the old timer before a new one starts; it
  // also stops it when the button goes.
  useEffect(() => {
    if (!copies) return;
    const timer = setTimeout(() => setCopies(0), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copies]);

  const share = async () => {
    const item = { title, text, url };
    // Where `canShare` is missing or refuses the item, the text is copied instead.
    if (navigator.share && navigator.canShare?.(item)) {
      // A closed share sheet rejects too, so this is only logged and nothing is copied in its
      // place.
      await navigator.share(item).catch((error) => console.log("Share canceled or failed", error));
      return;
    }
    try {
      await navigator.clipboard.writeText(`${title}\n\n${text}\n\n(访问: ${url})`);
      // Reached only when the write succeeded; a refused or missing clipboard leads to the alert.
      setCopies((count) => count + 1);
    } catch {
      window.alert("无法调用分享功能，请截图分享。");
    }
  };

  const Icon = copies ? Check : Share2;
  return (
    <button
      type="button"
      title="分享或复制"
      aria-label={label ? undefined : "分享或复制"}
      onClick={share}
      className={classes(
        "inline-flex min-h-touch min-w-touch items-center justify-center gap-2 rounded-control px-4 font-bold text-brand hover:bg-brand-soft",
        className,
      )}
    >
      <Icon aria-hidden size={iconSize} />
      {label && <span aria-live="polite">{copies ? "已复制" : label}</span>}
    </button>
  );
}
