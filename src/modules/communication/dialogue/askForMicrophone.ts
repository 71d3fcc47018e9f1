/** Brings the browser's question before the talk. Who has no microphone can type. */
export async function askForMicrophone(): Promise<void> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of stream.getTracks()) track.stop();
  } catch (error) {
    console.warn("Permission pre-request failed or denied:", error);
  }
}
