import type { WriteStream } from "node:tty";

/** A line for whoever runs the server. The next one takes the place of one that `isPassing`. */
export type Tell = (line: string, isPassing?: boolean) => void;

type Terminal = Pick<WriteStream, "isTTY" | "write">;

/** In a log, which keeps every line, only the first of those that pass is written. */
export function createTeller(terminal: Terminal): Tell {
  let isOpen = false;
  return (line, isPassing = false) => {
    const isNext = isOpen && isPassing;
    if (terminal.isTTY) terminal.write(`${isOpen ? "\r\x1b[K" : ""}  ${line}${isPassing ? "" : "\n"}`);
    else if (!isNext) terminal.write(`  ${line}\n`);
    isOpen = isPassing;
  };
}
