const CLOSE_AFTER_MS = 1000;

/** Phones let a page speak later only if a sound of it follows a press at once. */
function unlockAudio(): void {
  try {
    const context = new AudioContext();
    const source = context.createBufferSource();
    source.buffer = context.createBuffer(1, 1, 22050);
    source.connect(context.destination);
    source.start();
    setTimeout(() => void context.close().catch(() => {}), CLOSE_AFTER_MS);
  } catch {
    // The texts can be read.
  }
  const { speechSynthesis } = window;
  if (!speechSynthesis) return;
  speechSynthesis.speak(new SpeechSynthesisUtterance(""));
  speechSynthesis.cancel();
}

/** Brings the questions for sound and microphone before the talk. Who has no microphone can type. */
export async function prepareSound(): Promise<void> {
  unlockAudio();
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of stream.getTracks()) track.stop();
  } catch (error) {
    console.warn("Permission pre-request failed or denied:", error);
  }
}
