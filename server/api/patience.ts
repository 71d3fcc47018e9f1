/** How long a learner waits for the operator's service before this server does the work in its place. */
const PATIENCE_MS = 8000;
/** While that service is down, nobody should wait so long every time. */
const SHORT_PATIENCE_MS = 2000;

/** For one service of the operator: its answer, or null when there is none in time. */
export function createPatience() {
  let isDown = false;
  return async <Answer>(asked: Promise<Answer | null>): Promise<Answer | null> => {
    const answered = asked.catch(() => null);
    // An answer that comes too late still tells that the service is back.
    void answered.then((answer) => {
      if (answer) isDown = false;
    });
    let timer: NodeJS.Timeout | undefined;
    const tooLate = new Promise<null>((resolve) => {
      const giveUp = () => {
        isDown = true;
        resolve(null);
      };
      timer = setTimeout(giveUp, isDown ? SHORT_PATIENCE_MS : PATIENCE_MS);
    });
    const answer = await Promise.race([answered, tooLate]);
    clearTimeout(timer);
    return answer;
  };
}
