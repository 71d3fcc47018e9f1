import { Eraser, ScanText, Undo2 } from "lucide-react";
import { type PointerEvent, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import { Button } from "@/core/ui";
import { createInk, PIXEL_RATIO, type Point } from "./ink";

const TEXTS = {
  mandarin: {
    hint: "在此手写文字",
    recognize: "识别文字",
    recognizing: "识别中...",
    undo: "撤销",
    clear: "清除",
  },
  cantonese: {
    hint: "喺呢度手寫文字",
    recognize: "識別文字",
    recognizing: "識別中...",
    undo: "撤銷",
    clear: "清除",
  },
};

type HandwritingCanvasProps = {
  isCantonese: boolean;
  isRecognizing: boolean;
  /** What is on the pad stands in the answer: whoever writes on begins a new drawing. */
  isRead: boolean;
  /** Recognising is what the learner does next. */
  isNextStep: boolean;
  /** Hands over the whole pad as the data URL of a PNG. */
  onRequestRecognize: (image: string) => void;
  /** After each stroke, after one was taken back, and when the pad goes away. Stays the same function. */
  onInkChange: (hasInk: boolean) => void;
  /** The learner takes the whole drawing back, at once or stroke by stroke. Comes before the change of the ink. */
  onClear: () => void;
  /** Stands under the pad. */
  children?: ReactNode;
};

/** On a small phone there is room for words only. */
const TOOL = "gap-2! px-3! low:[&>svg]:hidden";

/** A pad for Chinese characters, in a column whose rest it fills. */
export function HandwritingCanvas(props: HandwritingCanvasProps) {
  const { isCantonese, isRecognizing, isNextStep, onInkChange, children } = props;
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const canvas = useRef<HTMLCanvasElement>(null);
  const [ink] = useState(createInk);
  const [hasInk, setHasInk] = useState(false);
  /** The finger, pen or mouse that writes; a second finger or the ball of the hand leaves no ink. */
  const writer = useRef<{ id: number; pad: DOMRect }>(undefined);

  useLayoutEffect(() => {
    const pad = canvas.current;
    if (!pad) return;
    // Also reports the size that the pad has at first, and each one that a turned phone gives it.
    const observer = new ResizeObserver(() => {
      const { clientWidth: width, clientHeight: height } = pad;
      pad.width = width * PIXEL_RATIO;
      pad.height = height * PIXEL_RATIO;
      ink.resize({ width, height });
      const context = pad.getContext("2d");
      if (context) ink.draw(context);
      // On a low screen it would come up behind the dock.
      pad.parentElement?.scrollIntoView({ block: "nearest" });
    });
    observer.observe(pad);
    return () => observer.disconnect();
  }, [ink]);

  useEffect(() => () => onInkChange(false), [onInkChange]);

  const changeInk = () => {
    setHasInk(!ink.isEmpty());
    onInkChange(!ink.isEmpty());
  };

  const redraw = () => {
    const context = canvas.current?.getContext("2d");
    if (context) ink.draw(context);
    changeInk();
  };

  const empty = () => {
    ink.clear();
    redraw();
  };

  const drawEnd = (newPoints: number) => {
    const context = canvas.current?.getContext("2d");
    if (context) ink.drawEnd(context, newPoints);
  };

  const startStroke = (event: PointerEvent<HTMLCanvasElement>) => {
    if (writer.current || event.button !== 0) return;
    const { currentTarget, pointerId, nativeEvent } = event;
    // A header that folds in the middle of a stroke moves the pad, but must not bend the stroke.
    const pad = currentTarget.getBoundingClientRect();
    writer.current = { id: pointerId, pad };
    if (props.isRead && !ink.isEmpty()) empty();
    ink.start(locate(nativeEvent, pad));
    drawEnd(1);
    changeInk();
    // The stroke goes on when the hand slips over the edge.
    currentTarget.setPointerCapture(pointerId);
  };

  const extendStroke = ({ pointerId, nativeEvent }: PointerEvent) => {
    if (pointerId !== writer.current?.id) return;
    const { pad } = writer.current;
    // Between two events a quick hand passes many points. Older browsers keep them to themselves.
    const passed = nativeEvent.getCoalescedEvents?.() ?? [];
    const points = (passed.length > 0 ? passed : [nativeEvent]).map((event) => locate(event, pad));
    ink.extend(points);
    drawEnd(points.length);
  };

  const endStroke = ({ pointerId }: PointerEvent) => {
    if (pointerId === writer.current?.id) writer.current = undefined;
  };

  return (
    <>
      {/* Above the pad, so that no stroke ends under a button. */}
      <div className="flex w-full flex-wrap items-center gap-2">
        <Button
          look="quiet"
          size="compact"
          icon={Undo2}
          disabled={!hasInk}
          className={TOOL}
          onClick={() => {
            ink.undo();
            if (ink.isEmpty()) props.onClear();
            redraw();
          }}
        >
          {texts.undo}
        </Button>
        <Button
          look="quiet"
          size="compact"
          icon={Eraser}
          disabled={!hasInk}
          className={TOOL}
          onClick={() => {
            props.onClear();
            empty();
          }}
        >
          {texts.clear}
        </Button>
        <Button
          size="compact"
          icon={ScanText}
          busy={isRecognizing}
          disabled={!hasInk}
          look={isNextStep ? "primary" : "soft"}
          className="ml-auto gap-2! px-3!"
          onClick={() => canvas.current && props.onRequestRecognize(canvas.current.toDataURL("image/png"))}
        >
          {isRecognizing ? texts.recognizing : texts.recognize}
        </Button>
      </div>
      <div className="relative min-h-60 w-full scroll-mb-[calc(var(--dock-foot,0px)+--spacing(23))] enlarged:scroll-mb-[calc(var(--dock-foot,0px)+--spacing(28))] sideways:scroll-mb-11 flex-1 overflow-hidden rounded-control bg-white ring-2 ring-edge low:min-h-32 sideways:min-h-36">
        <canvas
          ref={canvas}
          role="img"
          aria-label={texts.hint}
          className="absolute inset-0 size-full cursor-crosshair touch-none select-none"
          onPointerDown={startStroke}
          onPointerMove={extendStroke}
          onPointerUp={endStroke}
          onPointerCancel={endStroke}
          // A pen held down would open the menu of a picture.
          onContextMenu={(event) => event.preventDefault()}
        />
        <div aria-hidden className="pointer-events-none absolute inset-0 text-edge/50">
          <span className="absolute inset-x-0 top-1/2 border-t-2 border-dashed" />
          <span className="absolute inset-y-0 left-1/2 border-l-2 border-dashed" />
          {!hasInk && (
            <span className="absolute inset-0 m-auto h-fit w-fit bg-white px-2 text-muted">{texts.hint}</span>
          )}
        </div>
      </div>
      {/* Keeps its place: nothing may move the pad while somebody writes on it. */}
      <div className="flex min-h-13 w-full flex-wrap items-center gap-2">{children}</div>
    </>
  );
}

const locate = ({ clientX, clientY }: globalThis.PointerEvent, { left, top }: DOMRect): Point => ({
  x: clientX - left,
  y: clientY - top,
});
