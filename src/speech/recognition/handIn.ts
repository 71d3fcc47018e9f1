import { bytesToBase64 } from "../output/audioBytes";
import type { CloudAsr } from "./cloudAsr";

/**
 * Turns a recording into what the services take. Whoever hands one in wants it really tried, the more so after being asked
 * to: the recognizer's rest after a failure is over then.
 */
export const createHandIn =
  ({ endCooldown }: Pick<CloudAsr, "endCooldown">) =>
  async (recording: Blob): Promise<string> => {
    endCooldown();
    return bytesToBase64(new Uint8Array(await recording.arrayBuffer()));
  };
