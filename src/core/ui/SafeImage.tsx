/*
 * Turns a source into an address, shows it in an image and lets that image's events decide what is
 * seen. An effect sets `address`, the events write `outcome`, and everything else is derived from
 * the two during rendering: the spinner while there is no outcome, the picture once loaded, the
 * words after a failure. A failure also starts `useRetries`, whose callback raises a count in the
 * image's key, so that React mounts a new element and the address is requested again.
 */
import { ImageOff, LoaderCircle, TriangleAlert } from "lucide-react";
import { type ComponentProps, useLayoutEffect, useState } from "react";
import { resolveAssetUrl } from "../config";
import { classes } from "./classes";
import { useRetries } from "./useRetries";

type SafeImageProps = Omit<ComponentProps<"img">, "src" | "alt"> & {
  /** An asset path, a full address or a picture held in memory. */
  src: string | Blob;
  alt: string;
  fallbackText?: string;
  textClassName?: string;
};

/** Shows a picture, a spinner until it has come, and readable words for as long as it doesn't. */
export function SafeImage({ src, alt, className, fallbackText, textClassName, ...rest }: SafeImageProps) {
  const [address, setAddress] = useState("");
  // Kept with its address, so that a late event of the previous picture says nothing about this one.
  const [outcome, setOutcome] = useState<{ address: string; loaded: boolean }>();

  // A layout effect sets the address before the browser paints, which spares a frame with the
  // previous one.
  useLayoutEffect(() => {
    // Without a source the last address stays; if there never was one, only the spinner shows.
    if (!src) return;
    if (typeof src === "string") {
      setAddress(resolveAssetUrl(src));
      return;
    }
    const objectAddress = URL.createObjectURL(src);
    setAddress(objectAddress);
    // An object address keeps its Blob in memory until revoked. The cleanup does so when `src`
    // changes or the component goes, not earlier, because retries load the same address.
    return () => URL.revokeObjectURL(objectAddress);
  }, [src]);

  // An outcome counts only for the current address. After a change it no longer matches, and the
  // spinner returns without any reset.
  const settled = outcome?.address === address ? outcome : undefined;
  // Stays true during a retry, as `outcome` is replaced only by the next event; until then the new
  // image is kept transparent beside the words.
  const failed = settled?.loaded === false;
  const [retries, setRetries] = useState(0);
  useRetries(failed, () => setRetries(retries + 1));
  return (
    <div className={classes("relative grid place-items-center overflow-hidden", className)}>
      {!settled && (
        <LoaderCircle aria-hidden className="absolute inset-0 m-auto size-8 animate-spin text-brand" />
      )}
      {address && (!failed || retries > 0) && (
        <img
          key={`${address} ${retries}`}
          decoding="async"
          {...rest}
          aria-hidden={failed || rest["aria-hidden"]}
          src={address}
          alt={alt}
          onLoad={(event) => {
            // The handlers here come after the spread `rest` and so replace the caller's own,
            // which therefore have to be called from here.
            setOutcome({ address, loaded: true });
            rest.onLoad?.(event);
          }}
          onError={(event) => {
            setOutcome({ address, loaded: false });
            rest.onError?.(event);
          }}
          className={classes(
            "size-full min-h-0 rounded-chip object-contain transition-opacity duration-300",
            settled && !failed ? "opacity-100" : "opacity-0",
            // Until it has come after all, the words stay.
            failed && "absolute",
          )}
        />
      )}
      {failed && <MissingPicture text={fallbackText || alt} src={src} className={textClassName} />}
    </div>
  );
}

/**
 * A source under "/images/" also gets the path of the file to look for: "/images/cup.jpg" shows
 * "public/images/cup.jpg". Other addresses and Blobs get the words alone.
 */
function MissingPicture({ text, src, className }: { text: string; src: string | Blob; className?: string }) {
  return (
    <div className="flex size-full flex-col items-center justify-center-safe gap-2 overflow-hidden rounded-control border-2 border-dashed border-edge bg-paper p-1.5 text-center text-muted">
      <ImageOff aria-hidden className="size-8 shrink-0" />
      <span className={className}>{text}</span>
      {typeof src === "string" && src.startsWith("/images/") && (
        <>
          <span className="inline-flex items-center gap-1 rounded-chip bg-wrong-soft px-2 text-note font-bold text-wrong">
            <TriangleAlert aria-hidden className="size-4" />
            图片缺失
          </span>
          <span className="max-w-full break-all text-note">请检查: public{src}</span>
        </>
      )}
    </div>
  );
}
