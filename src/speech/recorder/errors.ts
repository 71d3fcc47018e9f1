/*
 * Gives recording failures one error type with a code, and finds the learner's text by that code.
 * Foreign errors are sorted by their name field, and the original stays attached as the cause.
 */
import { RECORDER_MESSAGES, type RecorderErrorCode } from "./messages";

/** `message` is for logs; the learner reads `getRecorderErrorMessage`. */
export class AudioRecorderCompatError extends Error {
  override readonly name = "AudioRecorderCompatError";

  constructor(
    readonly code: RecorderErrorCode,
    message: string,
    cause?: unknown,
  ) {
    // Without a cause no options are passed, so the error gets no cause property holding
    // undefined.
    super(message, cause === undefined ? undefined : { cause });
  }
}

const DENIED = ["permission_denied", "Microphone permission was denied."] as const;
const NOT_FOUND = ["device_not_found", "No microphone device was found."] as const;
const BUSY = ["device_busy", "The microphone is unavailable or being used by another app."] as const;

/** Browsers name one and the same refusal differently. */
const PLATFORM_ERRORS: Record<string, readonly [RecorderErrorCode, string]> = {
  NotAllowedError: DENIED,
  SecurityError: DENIED,
  NotFoundError: NOT_FOUND,
  DevicesNotFoundError: NOT_FOUND,
  NotReadableError: BUSY,
  TrackStartError: BUSY,
  NotSupportedError: ["missing_recorder", "Audio recording is not supported by this browser."],
};

// A DOMException is not an Error everywhere, so the fields decide.
const textField = (error: unknown, field: "name" | "message"): string => {
  const value = error && typeof error === "object" ? (error as Record<string, unknown>)[field] : "";
  return typeof value === "string" ? value : "";
};

export function toRecorderError(error: unknown): AudioRecorderCompatError {
  // An error that already has a code keeps it, so converting twice changes nothing.
  if (error instanceof AudioRecorderCompatError) return error;
  const name = textField(error, "name");
  // hasOwn keeps a name such as "toString" from finding an inherited member. "TrackStartError"
  // becomes "device_busy"; a plain Error("x") has the name "Error", which isn't listed, and
  // becomes "unknown" with the message "x".
  const [code, message] = Object.hasOwn(PLATFORM_ERRORS, name)
    ? PLATFORM_ERRORS[name]!
    : (["unknown", textField(error, "message") || "Unable to start recording."] as const);
  return new AudioRecorderCompatError(code, message, error);
}

export function getRecorderErrorMessage(error: unknown, traditional = false): string {
  return RECORDER_MESSAGES[toRecorderError(error).code][traditional ? "traditional" : "simplified"];
}
