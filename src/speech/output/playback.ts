import { bytesToBase64, sniffAudioMimeType } from "./audioBytes";
import type { SpeechPlatform } from "./speechPlatform";
import type { SynthesisOptions } from "./synthesize";
import { reasonOf } from "./ttsDiagnostics";

const CLIP_TIMEOUT_MS = 15_000;

/** Plays one clip at a time and is the one place that silences every source of speech. */
export function createPlayback(platform: SpeechPlatform) {
  const { report } = platform;
  /** Aborted when its speech is stopped or replaced: whatever belongs to it must not be heard any more. */
  let speechSequence = new AbortController();
  let currentSpeechAudio: { stop(): void } | undefined;

  /** Silences everything. Unless told otherwise it also ends the speech that was going on, with all that was to follow. */
  function cancelPlayback({ invalidateSequence = true } = {}): AbortSignal {
    report("playback.cancel", { invalidateSequence });
    if (invalidateSequence) {
      // First of all: what the sources report while they are silenced counts as stopped, not as failed.
      speechSequence.abort();
      speechSequence = new AbortController();
    }
    currentSpeechAudio?.stop();
    try {
      platform.synthesizer()?.cancel();
    } catch {
      // A synthesizer that cannot be cancelled is silent already.
    }
    platform
      .nativePlayer()
      ?.stop()
      .catch((error) => report("native-audio.stop.error", { reason: reasonOf(error) }));
    return speechSequence.signal;
  }

  function playInAudioElement(clip: Uint8Array<ArrayBuffer>, type: string): Promise<void> {
    const url = URL.createObjectURL(new Blob([clip], { type }));
    return new Promise((resolve, reject) => {
      // After the first of these the element may report what it likes: a stopped one also reports errors.
      let isOver = false;
      const finish = (settle: () => void) => {
        if (isOver) return;
        isOver = true;
        URL.revokeObjectURL(url);
        if (currentSpeechAudio === current) currentSpeechAudio = undefined;
        settle();
      };
      const fail = (reason: string, message: string) =>
        finish(() => {
          report("audio.play.error", { reason });
          reject(new Error(message));
        });
      const current = {
        stop: () =>
          finish(() => {
            audio.pause();
            // Only loading lets the old source go.
            audio.removeAttribute("src");
            audio.load();
            resolve();
          }),
      };
      const audio = platform.takeAudio(url, () => current.stop());
      currentSpeechAudio = current;
      audio.onended = () =>
        finish(() => {
          report("audio.play.ended");
          resolve();
        });
      audio.onpause = () => {
        // A phone call or a headset's button. Nobody waits for the rest, and it must not come later by itself. The pause of
        // the clip before this one may be told late, when the element plays again.
        if (audio.paused && !audio.ended) current.stop();
      };
      audio.onerror = () => fail("element-error", "HTML5 Audio playback failed");
      report("audio.play.request");
      platform.playAudio().then(
        () => {
          if (!isOver) report("audio.play.started");
        },
        (error) => fail(reasonOf(error), `Audio play() failed: ${reasonOf(error)}`),
      );
    });
  }

  /** Fetches a clip and plays it, unless its speech has been stopped by then. */
  async function playSynthesizedSpeech(
    text: string,
    options: SynthesisOptions,
    shouldContinue: () => boolean,
  ): Promise<void> {
    await playClip(await platform.synthesize(text, options, CLIP_TIMEOUT_MS, shouldContinue), shouldContinue);
  }

  async function playClip(clip: Uint8Array<ArrayBuffer>, shouldContinue: () => boolean): Promise<void> {
    // A service may send WAV where MP3 was asked for, and Safari plays nothing under the wrong name.
    const mimeType = sniffAudioMimeType(clip);
    const isStillWanted = () => {
      if (!shouldContinue()) report("audio.play.skipped-cancelled");
      return shouldContinue();
    };
    if (!isStillWanted()) return;
    cancelPlayback({ invalidateSequence: false });

    const player = platform.nativePlayer();
    if (player) {
      report("native-audio.play.request", { bytes: clip.length });
      try {
        const result = await player.play({ audioBase64: bytesToBase64(clip), mimeType });
        report("native-audio.play.ended", { stopped: result?.stopped === true });
        return;
      } catch (error) {
        report("native-audio.play.error", { reason: reasonOf(error) });
      }
      if (!isStillWanted()) return;
    }
    await playInAudioElement(clip, mimeType);
  }

  const playRecording = async (path: string, shouldContinue: () => boolean): Promise<void> =>
    playClip(await platform.loadRecording(path), shouldContinue);

  return { cancelPlayback, playSynthesizedSpeech, playRecording };
}
