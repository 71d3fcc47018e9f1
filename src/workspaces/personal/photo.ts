const LONGEST_SIDE = 600;
const JPEG_QUALITY = 0.4;

/** Small enough to send quickly, never enlarged. */
export function fitPhoto(width: number, height: number): { width: number; height: number } {
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}

/** The video's present frame; null while the camera has not delivered one. */
export async function takePhoto(video: HTMLVideoElement): Promise<File | null> {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, fitPhoto(video.videoWidth, video.videoHeight));
  canvas.getContext("2d")?.drawImage(video, 0, 0, canvas.width, canvas.height);
  const photo = await new Promise<Blob | null>((done) => canvas.toBlob(done, "image/jpeg", JPEG_QUALITY));
  return photo && new File([photo], "photo.jpg", { type: "image/jpeg" });
}
