import { Refusal } from "../reply";
import type { Answer, RecordingCall } from "./endpoint";
import { passOn } from "./passOn";

/** How long a learner waits for the operator's recogniser; the page gives up after 20 s. */
const PATIENCE_MS = 8000;

/** What was said: by the operator's recogniser, or by this machine's own where there is none or it fails. */
export async function listen(call: RecordingCall): Promise<Answer> {
  const { servicesOrigin, recogniser, sent, caller, signal } = call;
  const hearsItself = recogniser.state().speech === "ready";
  if (servicesOrigin) {
    const asked = passOn(call, servicesOrigin);
    // A question how far a task is holds no recording.
    if (!hearsItself || !sent.includes('"audioBase64"')) return asked;
    const answer = await inTime(asked);
    if (answer && answer.status < 300) return answer;
  }
  if (!hearsItself) throw new Refusal(503, "语音识别还没有准备好，请稍后再试");
  const heard = await recogniser.hear(sent, caller, signal);
  if (heard && heard.text === undefined) throw new Refusal(400, "录音无法播放，请重新录音");
  return { body: { text: heard?.text ?? "" } };
}

async function inTime<Result>(asked: Promise<Result>): Promise<Result | null> {
  let timer: NodeJS.Timeout | undefined;
  const tooLate = new Promise<null>((resolve) => {
    timer = setTimeout(resolve, PATIENCE_MS, null);
  });
  const answer = await Promise.race([asked.catch(() => null), tooLate]);
  clearTimeout(timer);
  return answer;
}
