import { sharedAudio } from "@/core";

let stopPlaying = () => {};

/** Ends the playback of a recording. Speech output goes on. */
export const stopBlobAudio = (): void => stopPlaying();

/** Plays a recording once. Of all clips only the newest is heard. */
export function playBlobAudio(blob: Blob): void {
  const url = URL.createObjectURL(blob);
  const release = () => {
    stopPlaying = () => {};
    URL.revokeObjectURL(url);
  };
  const stop = () => {
    release();
    audio.pause();
  };
  const audio = sharedAudio.takeAudio(url, stop);
  stopPlaying = stop;
  audio.onpause = null;
  audio.onended = release;
  audio.onerror = release;
  sharedAudio.playAudio().catch((error) => {
    console.warn("[playBlobAudio] play() blocked:", error);
    if (stopPlaying === stop) release();
  });
}
