/*
 * Pretends to be on Windows or Linux, to check which failures whenFree tries again and which it
 * throws at once.
 */
import { afterEach, expect, test, vi } from "vitest";
import { whenFree } from "./disk";

const { platform } = process;
const runOn = (value: string) => Object.defineProperty(process, "platform", { value });
afterEach(() => runOn(platform));

test.each([
  { on: "win32", syscall: "rename", code: "EBUSY", calls: 2 },
  { on: "win32", syscall: "rename", code: "ENOENT", calls: 1 },
  { on: "win32", syscall: "open", code: "EPERM", calls: 1 },
  { on: "linux", syscall: "rename", code: "EPERM", calls: 1 },
])("on $on, $syscall with $code is tried $calls times", ({ on, syscall, code, calls }) => {
  runOn(on);
  // Fails on the first call alone, so a second try succeeds: "done" proves the repeat, after one
  // real pause of 100 ms.
  const work = vi
    .fn(() => "done")
    .mockImplementationOnce(() => {
      throw Object.assign(new Error(code), { syscall, code });
    });
  if (calls > 1) expect(whenFree(work)).toBe("done");
  else expect(() => whenFree(work)).toThrow(code);
  expect(work).toHaveBeenCalledTimes(calls);
});
