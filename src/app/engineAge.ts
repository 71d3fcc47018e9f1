/** What engines say of words and functions that they don't know. */
const UNKNOWN = /is not a (function|constructor)|is not defined|^ReferenceError: Can't find/;

/** Whether this engine failed for its age: it is years old, and didn't understand what it got. */
export const isEngineTooOld = (error: unknown): boolean =>
  !("groupBy" in Object) && (error instanceof SyntaxError || UNKNOWN.test(String(error)));
