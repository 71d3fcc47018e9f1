export const wait = (milliseconds: number) => new Promise<void>((done) => setTimeout(done, milliseconds));

/** Runs the work for at most so long, then aborts its requests and fails, whether or not the work notices. */
export async function withDeadline<T>(
  milliseconds: number,
  work: (signal: AbortSignal) => PromiseLike<T>,
  createError = () => new Error(`The request was aborted after ${milliseconds} ms`),
): Promise<T> {
  const controller = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      const error = createError();
      reject(error);
      controller.abort(error);
    }, milliseconds);
  });
  try {
    return await Promise.race([work(controller.signal), late]);
  } finally {
    clearTimeout(timer);
  }
}
