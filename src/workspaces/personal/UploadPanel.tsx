/*
 * Takes in written material for the practice background or the assessments and passes it to the
 * center. `UploadPanel` first decides by the available services whether documents can be read at
 * all, then `DocumentPanel` shows the way of input that is chosen. `PANELS` holds what differs
 * between the two targets, including the names of the center's methods that receive a text or a
 * file. No result comes back to these components: progress and a kept file show up in
 * `uploads[target]`, which they read at each render.
 */
import {
  Camera,
  ClipboardPaste,
  FileText,
  FileUp,
  LoaderCircle,
  RotateCw,
  Save,
  ScanText,
  X,
} from "lucide-react";
import { type ChangeEvent, type ReactNode, useRef, useState } from "react";
import { type UiStringKey, useLanguage } from "@/core";
import { Button, Card, IconButton, Notice, SafeImage, TextField } from "@/core/ui";
import { useServices, WithoutTextsNotice } from "@/engine";
import { CameraDialog } from "./CameraDialog";
import type { UploadTarget } from "./centerState";
import { centerText } from "./centerTexts";
import type { PersonalCenter } from "./personalCenter";

/**
 * Apart from the last two, the entries are keys of interface strings, looked up at render so that
 * they follow the language. `sendText` and `sendFile` are names of methods, called as
 * `center[sendFile](file)`. The literal unions let the compiler check that such a method exists.
 */
type Panel = {
  title: UiStringKey;
  description: UiStringKey;
  pick: UiStringKey;
  placeholder: UiStringKey;
  send: UiStringKey;
  sendText: "recognizeBackgroundText" | "submitAssessmentText";
  sendFile: "recognizeBackgroundFile" | "recognizeAssessmentFile";
};

/**
 * The Record type demands an entry for each `UploadTarget`, so a new target doesn't compile until
 * its texts and methods are given here.
 */
const PANELS: Record<UploadTarget, Panel> = {
  BACKGROUND: {
    title: "aiSmartRecognition",
    description: "medicalDescription",
    pick: "clickToUpload",
    placeholder: "medicalPlaceholder",
    send: "startRecognition",
    sendText: "recognizeBackgroundText",
    sendFile: "recognizeBackgroundFile",
  },
  ASSESSMENT: {
    title: "smartAssessmentEntry",
    description: "assessmentDescription",
    pick: "clickToUploadAssessment",
    placeholder: "assessmentPlaceholder",
    send: "smartAnalyzeSave",
    sendText: "submitAssessmentText",
    sendFile: "recognizeAssessmentFile",
  },
};

type UploadPanelProps = { center: PersonalCenter; target: UploadTarget };

/** What somebody else has written down. Where nobody reads it, an assessment can be kept as it stands. */
export function UploadPanel({ center, target }: UploadPanelProps) {
  // Hooks have to run in the same order at every render, so this one stands before the first
  // return, although the first branch has no use for it.
  const { isCantonese } = useLanguage();
  // There are three outcomes. With `texts` available, either target gets the full panel. Without
  // it, BACKGROUND gets just the notice, while ASSESSMENT gets the notice and a box whose text
  // goes to `submitAssessmentText`.
  if (useServices().texts) return <DocumentPanel center={center} target={target} />;
  if (target === "BACKGROUND") return <WithoutTextsNotice what="background" isCantonese={isCantonese} />;
  return (
    <Card className="grid gap-4">
      <WithoutTextsNotice what="assessments" isCantonese={isCantonese} />
      <PastedText center={center} target={target} icon={Save} send={centerText("keepText")} />
    </Card>
  );
}

/** Three ways to hand it in: a file, a pasted text, a photo. */
function DocumentPanel({ center, target }: UploadPanelProps) {
  const { strings } = useLanguage();
  const { title, description, sendFile } = PANELS[target];
  // Each target has its own mode, text and file, so a text pasted for an assessment doesn't turn
  // up under the background.
  const { mode, isReading, file } = center.getState().uploads[target];
  // Whether the camera is open is kept here and not in the center, so the dialog goes when this
  // panel is unmounted.
  const [isCameraOpen, setCameraOpen] = useState(false);
  const takePhoto = async (photo: File) => {
    // The progress line and the kept file are drawn in UPLOAD mode only. If the photo was taken
    // from TEXT mode without this switch, its reading and a failure would go on out of sight.
    center.setUpload(target, { mode: "UPLOAD" });
    // The camera is done with; reading takes longer.
    void center[sendFile](photo);
  };
  // In UPLOAD mode `isReading` decides what is seen. While it is true there is just the progress
  // line, even if `file` is set, so nobody can pick or retry in the middle of a reading. Once it
  // is false the picker returns, with the kept file below it if `file` isn't null.
  return (
    <Card className="grid gap-4">
      <Notice meaning="info" title={strings[title]}>
        {strings[description]}
      </Notice>
      <div className="grid grid-cols-3 gap-2 md:gap-3">
        <WayButton
          icon={FileUp}
          isChosen={mode === "UPLOAD"}
          onClick={() => center.setUpload(target, { mode: "UPLOAD" })}
        >
          {strings.uploadFile}
        </WayButton>
        <WayButton
          icon={ClipboardPaste}
          isChosen={mode === "TEXT"}
          onClick={() => center.setUpload(target, { mode: "TEXT" })}
        >
          {strings.pasteText}
        </WayButton>
        <WayButton icon={Camera} busy={isReading} onClick={() => setCameraOpen(true)}>
          {strings.takePhoto}
        </WayButton>
      </div>
      {mode === "TEXT" && (
        <PastedText center={center} target={target} icon={ScanText} send={strings[PANELS[target].send]} />
      )}
      {mode === "UPLOAD" && !isReading && <FilePicker center={center} target={target} />}
      {mode === "UPLOAD" && isReading && (
        <p
          role="status"
          className="flex min-h-24 items-center justify-center gap-3 rounded-control bg-paper p-4"
        >
          <LoaderCircle aria-hidden className="size-8 animate-spin text-brand" />
          {strings.analyzingPleaseWait}
        </p>
      )}
      {mode === "UPLOAD" && !isReading && file && (
        <KeptFile
          file={file}
          onRetry={() => center[sendFile](file)}
          onDrop={() => center.setUpload(target, { file: null })}
        />
      )}
      {isCameraOpen && (
        <CameraDialog
          onPhoto={takePhoto}
          onClose={() => setCameraOpen(false)}
          onFailure={() => center.refuse(centerText("cameraFailed"))}
        />
      )}
    </Card>
  );
}

/**
 * `typeof Camera` stands for any icon of the library, as these components share one type; it
 * doesn't mean the camera.
 */
type PastedTextProps = UploadPanelProps & { icon: typeof Camera; send: string };

/**
 * The label of the button comes from the caller, because the same box serves two situations: one
 * where the text is analysed and one where it is kept as it stands. The method behind the button
 * depends on the target alone.
 */
function PastedText({ center, target, icon, send }: PastedTextProps) {
  const { strings } = useLanguage();
  const { placeholder, sendText } = PANELS[target];
  // The text lives in the center, and `setUpload` merges changes into the target's entry.
  // Switching to UPLOAD and back therefore keeps what was pasted. During a reading the field is
  // read-only, so the text on the screen stays the one that was sent.
  const { text, isReading } = center.getState().uploads[target];
  return (
    <>
      <TextField
        label={strings.pasteText}
        placeholder={strings[placeholder]}
        rows={6}
        value={text}
        readOnly={isReading}
        onChange={(event) => center.setUpload(target, { text: event.target.value })}
      />
      <Button look="quiet" icon={icon} busy={isReading} disabled={!text.trim()} onClick={center[sendText]}>
        {send}
      </Button>
    </>
  );
}

type WayButtonProps = {
  icon: typeof Camera;
  isChosen?: boolean;
  busy?: boolean;
  onClick: () => void;
  children: ReactNode;
};

/**
 * For the camera `isChosen` is left undefined, and React then omits `aria-pressed`. It is
 * announced as a plain button, while the other two are toggles that are pressed or not.
 */
function WayButton({ isChosen, ...button }: WayButtonProps) {
  return (
    <Button
      {...button}
      look={isChosen ? "soft" : "quiet"}
      size="compact"
      aria-pressed={isChosen}
      className="flex-col gap-1.5 px-1! py-3 lg:flex-row"
    />
  );
}

function FilePicker({ center, target }: UploadPanelProps) {
  const { strings } = useLanguage();
  const { pick, sendFile } = PANELS[target];
  // The visible button clicks the hidden file input through this ref, which gives the browser's
  // file dialog a look of our own.
  const picker = useRef<HTMLInputElement>(null);
  const take = (event: ChangeEvent<HTMLInputElement>) => {
    const input = event.target;
    // `files` can be null, and a cancelled dialog may leave it empty; both make `file` undefined,
    // and nothing is sent. Of several files the first would be taken.
    const [file] = input.files ?? [];
    if (file) void center[sendFile](file);
    // Otherwise the same file couldn't be picked again.
    input.value = "";
  };
  return (
    <>
      <button
        type="button"
        onClick={() => picker.current?.click()}
        className="grid min-h-24 place-items-center gap-1 rounded-control border-2 border-dashed border-edge bg-paper p-4 text-center transition-colors duration-150 hover:bg-brand-soft"
      >
        <b className="text-brand">{strings[pick]}</b>
        <span className="text-note text-muted">{strings.supportedFormats}</span>
      </button>
      <input ref={picker} type="file" accept=".jpg, .jpeg, .png, .pdf, .docx" hidden onChange={take} />
    </>
  );
}

/**
 * Both callbacks act on the center: `onRetry` sends this same `file` again, and `onDrop` sets it
 * to null, which makes the card disappear.
 */
type KeptFileProps = { file: File; onRetry: () => void; onDrop: () => void };

/** What could not be read stays here: a photo may be hard to take a second time. */
function KeptFile({ file, onRetry, onDrop }: KeptFileProps) {
  const { strings } = useLanguage();
  // Goes by the MIME type that the browser reports: "image/png" gets a preview, while
  // "application/pdf" or an empty type gets the document icon.
  const isPicture = file.type.startsWith("image/");
  return (
    <div className="grid gap-3 rounded-control bg-almost-soft p-4">
      <div className="flex items-center gap-3">
        {isPicture ? (
          <SafeImage src={file} alt={file.name} className="size-20 shrink-0 rounded-chip bg-white" />
        ) : (
          <FileText aria-hidden className="size-10 shrink-0 text-almost" />
        )}
        <p className="min-w-0 flex-1 leading-snug wrap-anywhere">
          {centerText("keptFile")}
          <b className="block">{file.name}</b>
        </p>
        <IconButton icon={X} label={centerText("deleteRecord")} onClick={onDrop} className="self-start" />
      </div>
      <Button look="quiet" size="compact" icon={RotateCw} onClick={onRetry}>
        {strings.retry}
      </Button>
    </div>
  );
}
