import { bytesToBase64 } from "../output/audioBytes";
import type { CloudAsr } from "./cloudAsr";

/**
 * Turns a recording into what the services take. Whoever hands in the same one again, or was asked to say it once more,
 * since nobody had listened, wants it really tried: the recognizer's rest after a failure is over then.
 */
export function createHandIn({ endCooldown }: Pick<CloudAsr, "endCooldown">) {
  const handedIn = new WeakSet<Blob>();
  return async function handInRecording(recording: Blob, isRetry = handedIn.has(recording)): Promise<string> {
    if (isRetry) endCooldown();
    handedIn.add(recording);
    return bytesToBase64(new Uint8Array(await recording.arrayBuffer()));
  };
}
