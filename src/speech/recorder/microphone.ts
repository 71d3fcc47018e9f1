/*
 * Finds out what the browser offers for recording and opens the microphone with it. The findings
 * travel as one platform object, so openMicrophoneStream works from that object and does not touch
 * the globals itself. Whoever gets a stream has to hand it to releaseMicrophone in the end, or its
 * tracks stay live.
 */
import { ensureVoiceRecordingConsent } from "@/core";
import { AudioRecorderCompatError, toRecorderError } from "./errors";

type LegacyGetUserMedia = (
  constraints: MediaStreamConstraints,
  onStream: (stream: MediaStream) => void,
  onError: (error: unknown) => void,
) => void;

export interface RecorderPlatform {
  ensureConsent(): boolean;
  /** Undefined where the browser offers no microphone request at all. */
  requestMicrophone?: (constraints: MediaStreamConstraints) => Promise<MediaStream>;
  isSecurePage: boolean;
  MediaRecorder?: typeof MediaRecorder;
  AudioContext?: typeof AudioContext;
}

const LOCAL_HOSTS = new Set(["localhost", "127.0.0.1", "[::1]"]);

/** Looked up at each recording: the phone shell puts its own recorder in place after the page has started. */
export function browserRecorderPlatform(): RecorderPlatform {
  const browser = globalThis as typeof globalThis & { webkitAudioContext?: typeof AudioContext };
  // Without a window there is no page to judge, and isSecurePage comes out true.
  const page = browser.window;
  return {
    ensureConsent: ensureVoiceRecordingConsent,
    requestMicrophone: findMicrophoneRequest(browser.navigator),
    isSecurePage: !page || page.isSecureContext || LOCAL_HOSTS.has(page.location.hostname),
    MediaRecorder: browser.MediaRecorder,
    AudioContext: browser.AudioContext ?? browser.webkitAudioContext,
  };
}

/**
 * Prefers the promise-based call and wraps the older callback form in a promise. Both are invoked
 * on their owner object, because browser methods fail when called detached. The result is
 * undefined if neither exists.
 */
function findMicrophoneRequest(navigator: Navigator | undefined): RecorderPlatform["requestMicrophone"] {
  if (navigator?.mediaDevices?.getUserMedia) {
    return (constraints) => navigator.mediaDevices.getUserMedia(constraints);
  }
  const old = navigator as unknown as Record<string, LegacyGetUserMedia | undefined> | undefined;
  const legacy = old?.getUserMedia ?? old?.webkitGetUserMedia ?? old?.mozGetUserMedia;
  return (
    legacy &&
    ((constraints) =>
      new Promise((resolve, reject) => void legacy.call(navigator, constraints, resolve, reject)))
  );
}

export async function openMicrophoneStream(platform: RecorderPlatform): Promise<MediaStream> {
  // Consent comes first: when it is declined, the browser is not asked for the microphone.
  if (!platform.ensureConsent()) {
    throw new AudioRecorderCompatError("consent_declined", "Voice recording consent was declined.");
  }
  // Browsers hide mediaDevices on insecure pages, so there the error code blames the page, and
  // elsewhere the browser.
  if (!platform.requestMicrophone) {
    throw new AudioRecorderCompatError(
      platform.isSecurePage ? "missing_get_user_media" : "insecure_context",
      "navigator.mediaDevices.getUserMedia is unavailable.",
    );
  }
  try {
    return await platform.requestMicrophone({ audio: true });
  } catch (error) {
    throw toRecorderError(error);
  }
}

export function releaseMicrophone(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}
