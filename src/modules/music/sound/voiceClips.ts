import { type TrainingLanguage, withDeadline } from "@/core";
import { base64ToBytes, type generateSpeech } from "@/speech";

/** For the voice of a whole phrase: nobody waits longer for a service that is slow at each character. */
const PATIENCE_MS = 8_000;
const SILENT = /[\s\p{P}]/u;

export const decodeBase64Audio = (audio: string, context: BaseAudioContext): Promise<AudioBuffer> =>
  context.decodeAudioData(base64ToBytes(audio).buffer);

/** Speaks single characters, and remembers them for as long as the page is open. */
export function createVoiceClips(speak: typeof generateSpeech) {
  const known = new Map<string, AudioBuffer>();

  async function load(character: string, language: TrainingLanguage, context: BaseAudioContext) {
    try {
      const audio = await speak(character, language);
      if (audio) known.set(language + character, await decodeBase64Audio(audio, context));
    } catch (error) {
      console.warn(`TTS Failed for ${character}`, error);
    }
  }

  /** One clip a character; null where there is nothing to say, or nobody to say it in time. */
  return async function loadVoiceClips(
    text: string,
    language: TrainingLanguage,
    context: BaseAudioContext,
    isWanted: () => boolean,
  ): Promise<(AudioBuffer | null)[]> {
    const characters = [...text];
    await withDeadline(PATIENCE_MS, async (signal) => {
      for (const character of characters) {
        if (signal.aborted || !isWanted()) return;
        if (!SILENT.test(character) && !known.has(language + character))
          await load(character, language, context);
      }
    }).catch(() => {}); // What came in time is sung.
    return characters.map((character) => known.get(language + character) ?? null);
  };
}
