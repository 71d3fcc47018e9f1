type AudioSession = { type: "auto" | "playback" };

/**
 * An iPhone that is switched to silent mutes notes, unless a page says that they are to be listened to. While it says so,
 * the microphone stays closed. Only Safari asks.
 */
export function setAudioSession(type: AudioSession["type"]): void {
  const { audioSession } = navigator as { audioSession?: AudioSession };
  if (audioSession) audioSession.type = type;
}
