/*
 * Shows the live camera picture in a dialog and hands over a photo taken from it. An effect starts
 * the camera for the chosen side and stops it when the side changes or the dialog goes. A camera
 * that can't be started reports the failure and closes the dialog.
 */
import { Camera, SwitchCamera } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { useLanguage } from "@/core";
import { Button, Dialog } from "@/core/ui";
import { centerText } from "./centerTexts";
import { takePhoto } from "./photo";

/**
 * Values of the browser's `facingMode`: "environment" looks away from the user, "user" towards
 * them.
 */
type Facing = "environment" | "user";

type CameraDialogProps = {
  /**
   * Awaited before the dialog closes, so the button stays busy while the photo is being handled.
   */
  onPhoto: (photo: File) => Promise<void>;
  onClose: () => void;
  onFailure: () => void;
};

/** The camera runs for exactly as long as this is on screen. */
export function CameraDialog({ onPhoto, onClose, onFailure }: CameraDialogProps) {
  const { strings } = useLanguage();
  const [facing, setFacing] = useState<Facing>("environment");
  const [isTaking, setTaking] = useState(false);
  const video = useRef<HTMLVideoElement>(null);
  // Holds the callbacks of the latest render, so the effect can depend on `facing` alone. As
  // dependencies, callbacks made anew by the parent would restart the camera.
  const fail = useRef(() => {});
  fail.current = () => {
    onFailure();
    onClose();
  };

  useEffect(() => {
    // Turns false at cleanup. A late stream then isn't attached over the newer one, and a late
    // error doesn't close the dialog.
    let isCurrent = true;
    const camera = startCamera(facing);
    camera.then(
      (stream) => {
        if (isCurrent && video.current) video.current.srcObject = stream;
      },
      (error) => {
        console.error("Camera error", error);
        if (isCurrent) fail.current();
      },
    );
    // Waiting on the promise covers both cases, a camera already running and one still starting.
    // The empty handler is for a failed start, which has been logged above.
    return () => {
      isCurrent = false;
      // A camera that is still starting is let go as soon as it has.
      camera.then(stopCamera, () => {});
    };
  }, [facing]);

  async function capturePhoto() {
    setTaking(true);
    // Without a video element or a photo the dialog stays open for another try.
    const photo = video.current && (await takePhoto(video.current));
    if (photo) {
      await onPhoto(photo);
      onClose();
    }
    setTaking(false);
  }

  return (
    <Dialog
      wide
      title={strings.takePhoto}
      onClose={onClose}
      closeButton={false}
      footer={
        <>
          <Button icon={Camera} busy={isTaking} onClick={capturePhoto}>
            {strings.takePhoto}
          </Button>
          <div className="grid gap-3 md:grid-cols-2">
            <Button
              look="quiet"
              icon={SwitchCamera}
              title={centerText("switchCamera")}
              onClick={() => setFacing(facing === "user" ? "environment" : "user")}
            >
              {centerText("switchCamera")}
            </Button>
            <Button look="quiet" onClick={onClose}>
              {strings.close}
            </Button>
          </div>
        </>
      }
    >
      <video ref={video} autoPlay playsInline muted className="max-h-[50dvh] w-full rounded-control bg-ink" />
    </Dialog>
  );
}

/** Missing in a page without a secure address, which then fails like a refused permission. */
const startCamera = async (facing: Facing): Promise<MediaStream> =>
  navigator.mediaDevices.getUserMedia({ video: { facingMode: facing } });

/**
 * The camera is released by stopping its tracks; removing the video element alone wouldn't do
 * that.
 */
function stopCamera(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}
