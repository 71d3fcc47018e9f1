import { ChevronDown, ChevronLeft, ChevronUp } from "lucide-react";
import { type ReactNode, useCallback, useEffect, useRef, useState } from "react";
import { getCurrentUser, type TrainingLanguage } from "@/core";
import { Button, classes, Dialog, IconButton, type Level, LevelBadge, levelColours } from "@/core/ui";
import { getNativePlatform } from "@/speech";
import { SpeakButton } from "./SpeakButton";

const COLLAPSE_MS = 3000;
const LEVELS: readonly Level[] = [1, 2, 3, 4, 5];

const TEXTS = {
  simplified: {
    unlock: "登录解锁",
    loginTitle: "解锁更多难度级别",
    loginText: "登录后即可使用L2-L5难度级别，还能保存训练记录",
    stay: "继续体验",
    login: "去登录",
    level: "难度",
  },
  traditional: {
    unlock: "登入解鎖",
    loginTitle: "解鎖更多難度級別",
    loginText: "登入後即可使用L2-L5難度級別，還能保存訓練記錄",
    stay: "繼續體驗",
    login: "去登入",
    level: "難度",
  },
};

type TrainingHeaderProps = {
  title: string;
  onBack: () => void;
  difficulty?: number;
  /** Left out where the level is fixed, as in a cloud training room. */
  onDifficultyChange?: (level: Level) => void;
  language?: TrainingLanguage;
  instruction?: string;
};

/** Small by default, so that the exercise keeps the screen; opens on a tap and closes again by itself. */
export function TrainingHeader(props: TrainingHeaderProps) {
  const { title, onBack, difficulty, onDifficultyChange, language, instruction } = props;
  const isCantonese = language === "cantonese";
  const texts = isCantonese ? TEXTS.traditional : TEXTS.simplified;
  const { expanded, expand, collapse, stayOpen, region } = useAutoCollapse();
  const hasPanel = !!instruction || difficulty !== undefined;
  const [loginPrompt, setLoginPrompt] = useState(false);
  const guest = !getCurrentUser();

  const chooseLevel = (level: Level) => {
    if (guest && level > 1) {
      setLoginPrompt(true);
      return;
    }
    onDifficultyChange?.(level);
    stayOpen();
  };

  return (
    // The phone app's layer knows the header by its element with "relative" and "z-40", in it the open panel by "px-4" and
    // "py-3", and the row of levels by "flex".
    <div ref={region} className="relative z-40 border-b border-line bg-white">
      <div
        className={
          expanded && hasPanel
            ? "px-4 py-3 max-md:px-1 max-md:pt-0.5 md:pt-1.5 md:pr-1 md:pl-3.5"
            : "px-1 py-0.5 md:pl-3.5"
        }
      >
        <div className="flex flex-wrap items-center gap-1">
          {/* The same button in both states: a press that has begun is not lost when the panel closes. */}
          <IconButton icon={ChevronLeft} label="返回" onClick={onBack} />
          {!hasPanel ? (
            <h1 className="min-w-0 flex-1 py-2 text-guide leading-tight wrap-anywhere md:text-lead">
              {title}
            </h1>
          ) : expanded ? (
            <>
              <h1 className="min-w-0 flex-1 text-guide md:text-lead">{title}</h1>
              {difficulty !== undefined && onDifficultyChange && (
                <LevelPicker
                  label={texts.level}
                  current={difficulty}
                  locked={guest}
                  lockedHint={texts.unlock}
                  onChoose={chooseLevel}
                />
              )}
              <IconButton icon={ChevronUp} label="收起" onClick={collapse} className="text-muted" />
            </>
          ) : (
            <h1 className="min-w-0 flex-1 text-guide md:text-lead">
              <button
                type="button"
                aria-expanded={false}
                data-expand
                onClick={expand}
                className="flex min-h-touch w-full items-center gap-3 rounded-control pr-3 text-left"
              >
                <span className="min-w-0 flex-1 leading-tight wrap-anywhere">{title}</span>
                {difficulty !== undefined && <LevelBadge level={difficulty as Level} />}
                <ChevronDown aria-hidden className="size-7 shrink-0 text-muted" />
              </button>
            </h1>
          )}
        </div>
        {instruction && (
          // Hidden rather than taken away: an instruction that is being read aloud goes on when the panel closes.
          <div hidden={!expanded} className="mx-3 mt-2 flex items-center gap-3 rounded-control bg-paper p-3">
            <p className="min-w-0 flex-1">{instruction}</p>
            <SpeakButton text={instruction} lang={isCantonese ? "zh-HK" : "zh-CN"} size={18} />
          </div>
        )}
      </div>
      {loginPrompt && (
        <LoginPrompt
          texts={texts}
          onClose={() => setLoginPrompt(false)}
          onLogin={() => {
            setLoginPrompt(false);
            onBack();
          }}
        />
      )}
    </div>
  );
}

function useAutoCollapse() {
  const [expanded, setExpanded] = useState(() => !getNativePlatform());
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const region = useRef<HTMLDivElement>(null);
  const hadFocus = useRef(false);

  const collapse = useCallback(() => {
    clearTimeout(timer.current);
    hadFocus.current = region.current?.contains(document.activeElement) ?? false;
    setExpanded(false);
  }, []);
  const stayOpen = useCallback(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(collapse, COLLAPSE_MS);
  }, [collapse]);

  useEffect(() => {
    if (expanded) stayOpen();
    // Whoever was in the panel by keyboard stays in the header when it closes.
    else if (hadFocus.current) region.current?.querySelector<HTMLElement>("[data-expand]")?.focus();
    return () => clearTimeout(timer.current);
  }, [expanded, stayOpen]);

  return { expanded, expand: () => setExpanded(true), collapse, stayOpen, region };
}

type LevelPickerProps = {
  label: string;
  current: number;
  /** Guests practise at level 1; the others ask for a sign-in. */
  locked: boolean;
  lockedHint: string;
  onChoose: (level: Level) => void;
};

function LevelPicker({ label, current, locked, lockedHint, onChoose }: LevelPickerProps): ReactNode {
  return (
    <fieldset className="order-last w-full md:order-none md:w-auto">
      <legend className="sr-only">{label}</legend>
      <div className="flex flex-wrap items-center gap-2 px-3">
        {LEVELS.map((level) => {
          const selected = level === current;
          return (
            <button
              key={level}
              type="button"
              aria-pressed={selected}
              onClick={() => onChoose(level)}
              className={classes(
                "min-h-touch min-w-touch flex-1 rounded-control font-bold md:flex-none",
                selected ? levelColours(level) : "bg-sunk text-muted",
                !selected && locked && level > 1 && "opacity-50 grayscale",
              )}
            >
              L{level}
            </button>
          );
        })}
        {locked && <span className="text-note text-muted">{lockedHint}</span>}
      </div>
    </fieldset>
  );
}

type LoginPromptProps = { texts: typeof TEXTS.simplified; onClose: () => void; onLogin: () => void };

function LoginPrompt({ texts, onClose, onLogin }: LoginPromptProps) {
  return (
    <Dialog
      title={texts.loginTitle}
      onClose={onClose}
      closeButton={false}
      footer={
        <>
          <Button wide look="quiet" onClick={onClose}>
            {texts.stay}
          </Button>
          <Button wide onClick={onLogin}>
            {texts.login}
          </Button>
        </>
      }
    >
      <p>{texts.loginText}</p>
    </Dialog>
  );
}
