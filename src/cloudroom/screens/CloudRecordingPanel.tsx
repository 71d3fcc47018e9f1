/*
 * Draws the recorder that createRecordingPanel runs: the panel object holds phase, clip and error,
 * and this component subscribes to it and passes on presses. One button serves the whole course,
 * from starting to stopping to sending, and its label and icon follow the state. The panel lives
 * as long as the component, is paused while out of sight and closed on unmount.
 */
import { Mic, Send, Square } from "lucide-react";
import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { Button, classes } from "@/core/ui";
import { type RecordingState, RecordingWaveIndicator } from "@/modules/shared";
import { createRecordingPanel, type UploadRecording } from "./recordingPanel";
import { usePressDown } from "./usePressDown";

type CloudRecordingPanelProps = {
  /** The guide waits for a recording. */
  requested: boolean;
  /** Nobody is signed in, so nothing could be uploaded. */
  disabled?: boolean;
  /** Out of sight with the panel around it. */
  hidden?: boolean;
  onChange: (recording: RecordingState) => void;
  onUploaded: UploadRecording;
};

/** Where the learner records something for the guide and sends it. */
export function CloudRecordingPanel(props: CloudRecordingPanelProps) {
  const { requested, disabled = false, hidden = false, onChange, onUploaded } = props;
  // The panel outlives many renders, so it calls the upload function through this ref and reaches
  // the newest one rather than that of the first render.
  const latestUpload = useRef(onUploaded);
  useLayoutEffect(() => {
    latestUpload.current = onUploaded;
  });
  // Created once. Unlike the upload, onChange is taken from the first render and kept, so callers
  // must pass one that stays valid.
  const [panel] = useState(() =>
    createRecordingPanel({ upload: (...recording) => latestUpload.current(...recording), onChange }),
  );
  const { phase, clip, durationMs, isBusy, error } = useSyncExternalStore(panel.subscribe, panel.getState);
  // The effect does nothing but return panel.close as its cleanup, which ends the recorder when
  // the component goes.
  useEffect(() => panel.close, [panel]);
  useEffect(() => {
    // Hiding keeps the component mounted, so the cleanup above doesn't run and the panel has to be
    // told.
    if (hidden) panel.pause();
  }, [panel, hidden]);
  const press = usePressDown(() => void panel.press());

  const isRecording = phase === "recording";
  // A clip is asked about first: once there is one, the button sends, whatever the phase. Without
  // one, the phase decides between stopping and starting.
  const [label, icon] = clip
    ? [isBusy ? "上传中..." : "上传给指导者", Send]
    : isRecording
      ? ["停止录音", Square]
      : ["开始录音", Mic];
  // The length is shown in whole seconds: 2600 ms reads as 3.
  return (
    <section
      hidden={hidden}
      className={classes(
        "flex min-w-0 shrink-0 flex-wrap items-center gap-x-3 gap-y-1.5 rounded-control border-3 p-2",
        // Beside each other where both fit.
        "*:first:flex-[1_1_6rem] [&>button]:grow",
        requested ? "border-help-mark bg-help-soft" : "border-line",
      )}
    >
      <div>
        <p role="status" className={classes("leading-snug", requested && "font-bold text-help")}>
          {requested ? "指导者请求你在本机录音。" : "等待指导者请求录音"}
        </p>
        {isRecording && <RecordingWaveIndicator />}
        {clip && (
          <p role="status" className="text-note leading-snug text-muted">
            已录制 {Math.round(durationMs / 1000)} 秒 · {clip.type || "unknown"}
          </p>
        )}
      </div>
      <Button
        size="compact"
        icon={icon}
        look={requested || clip || isRecording ? "primary" : "quiet"}
        busy={isBusy || phase === "opening"}
        disabled={disabled}
        {...press}
      >
        {label}
      </Button>
      {error && (
        <p role="alert" className="basis-full leading-snug font-bold text-wrong">
          {error}
        </p>
      )}
    </section>
  );
}
