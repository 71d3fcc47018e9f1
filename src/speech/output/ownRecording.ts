let stopPlaying = () => {};

/** Ends the playback of a recording. Speech output goes on. */
export function stopBlobAudio(): void {
  stopPlaying();
  stopPlaying = () => {};
}

/** Plays a recording once, beside any speech output. Of two recordings only the newer is heard. */
export function playBlobAudio(blob: Blob): void {
  stopBlobAudio();
  const url = URL.createObjectURL(blob);
  const release = () => URL.revokeObjectURL(url);
  const audio = new Audio(url);
  audio.onended = release;
  audio.onerror = release;
  stopPlaying = () => {
    audio.pause();
    release();
  };
  audio.play().catch((error) => {
    console.warn("[playBlobAudio] play() blocked:", error);
    release();
  });
}
