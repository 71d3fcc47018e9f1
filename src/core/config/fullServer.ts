/** What the server says when its disk has no room left. Whoever reads it can tell the one who can help. */
export const SERVER_FULL = [
  "服务器的存储空间已满，暂时不能保存，请联系管理员",
  "伺服器嘅儲存空間滿咗，暫時儲存唔到，請聯絡管理員",
] as const;
/** As databases number it. */
export const SERVER_FULL_CODE = "53100";

let refusals = 0;

/** Notes each time that the server had no room for what was sent. */
export function hearFullServer(ask: typeof fetch): typeof fetch {
  return async (...request) => {
    const answer = await ask(...request);
    const said =
      answer.status === 503 &&
      (await answer
        .clone()
        .json()
        .catch(() => null));
    if (said && said.code === SERVER_FULL_CODE) refusals += 1;
    return answer;
  };
}

/** From now on. The answer tells whether the server has had no room since, whatever an action made of that. */
export function watchForFullServer(): () => boolean {
  const before = refusals;
  return () => refusals > before;
}
