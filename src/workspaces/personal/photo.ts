import { readAsDataUrl } from "@/core";

const LONGEST_SIDE = 600;
const JPEG_QUALITY = 0.4;

/** Small enough to send quickly, never enlarged. */
export function fitPhoto(width: number, height: number): { width: number; height: number } {
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}

async function drawSmall(source: CanvasImageSource, width: number, height: number): Promise<File | null> {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, fitPhoto(width, height));
  canvas.getContext("2d")?.drawImage(source, 0, 0, canvas.width, canvas.height);
  const photo = await new Promise<Blob | null>((done) => canvas.toBlob(done, "image/jpeg", JPEG_QUALITY));
  return photo && new File([photo], "photo.jpg", { type: "image/jpeg" });
}

/** The video's present frame; null while the camera has not delivered one. */
export const takePhoto = (video: HTMLVideoElement): Promise<File | null> =>
  drawSmall(video, video.videoWidth, video.videoHeight);

/** A picture straight from a phone would load for seconds on every page, and fill the device when offline. */
export async function shrinkPicture(file: File): Promise<File> {
  try {
    const picture = await createImageBitmap(file);
    return (await drawSmall(picture, picture.width, picture.height)) ?? file;
  } catch {
    // A kind of picture that this browser can't draw.
    return file;
  }
}

/** A picture as the AI is shown it. Rejects when this browser can't draw it. */
export async function downscaleImageToDataUrl(file: Blob): Promise<string> {
  const picture = await createImageBitmap(file);
  const photo = await drawSmall(picture, picture.width, picture.height);
  if (!photo) throw new Error("The picture could not be drawn.");
  return readAsDataUrl(photo);
}
