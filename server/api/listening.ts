import { Refusal } from "../reply";
import type { Answer, RecordingCall } from "./endpoint";
import { passOn } from "./passOn";
import { createPatience } from "./patience";

const waitForOperator = createPatience();

/** What was said: by the operator's recogniser, or by this machine's own where there is none or it fails. */
export async function listen(call: RecordingCall): Promise<Answer> {
  const { servicesOrigin, recogniser, sent, caller, signal } = call;
  const hearsItself = recogniser.state().speech === "ready";
  if (servicesOrigin) {
    const asked = passOn(call, servicesOrigin);
    // A question how far a task is holds no recording.
    if (!hearsItself || !sent.includes('"audioBase64"')) return asked;
    const answer = await waitForOperator(asked.then((reply) => (reply.status < 300 ? reply : null)));
    if (answer) return answer;
  }
  if (!hearsItself) throw new Refusal(503, "语音识别还没有准备好，请稍后再试");
  const heard = await recogniser.hear(sent, caller, signal);
  // A status on which nobody sends it again by themselves: it would take as long as before.
  if (heard?.isTooLate) throw new Refusal(422, "这段录音没能及时听完，请说短一点再试");
  if (heard && heard.text === undefined) throw new Refusal(400, "录音无法播放，请重新录音");
  return { body: { text: heard?.text ?? "" } };
}
