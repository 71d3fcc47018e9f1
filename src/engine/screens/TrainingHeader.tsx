import { ChevronDown, ChevronLeft, ChevronUp } from "lucide-react";
import { type ReactNode, useCallback, useEffect, useId, useRef, useState } from "react";
import { getCurrentUser, type TrainingLanguage } from "@/core";
import {
  Button,
  classes,
  Dialog,
  IconButton,
  type Level,
  LevelBadge,
  levelColours,
  useStep,
} from "@/core/ui";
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
  /** No welcome comes before the page: an open panel would lie over its first row. */
  startsClosed?: boolean;
};

/**
 * One line, so that the exercise keeps the screen. A tap opens a panel, which closes again by itself. It lies over the
 * page: whatever stands there stays where it is, or a finger on its way to an answer would hit another one.
 */
export function TrainingHeader(props: TrainingHeaderProps) {
  const { title, onBack, difficulty, onDifficultyChange, language, instruction, startsClosed } = props;
  const isCantonese = language === "cantonese";
  const texts = isCantonese ? TEXTS.traditional : TEXTS.simplified;
  const hasLevels = difficulty !== undefined && !!onDifficultyChange;
  // Where a guide has fixed the level, the exercise is there at once, without a welcome before it.
  const startsOpen = !startsClosed && !getNativePlatform() && (difficulty === undefined || hasLevels);
  const { expanded, expand, collapse, stayOpen, region } = useAutoCollapse(startsOpen);
  const panel = useId();
  const hasPanel = !!instruction || hasLevels;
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

  const name = (
    <>
      <span className="min-w-0 flex-1 leading-tight wrap-anywhere">{title}</span>
      {difficulty !== undefined && (
        <LevelBadge level={difficulty as Level} className="enlarged:text-[22px]" />
      )}
    </>
  );
  const row = "flex min-h-touch w-full items-center gap-3 rounded-control text-left";
  return (
    // The phone app's layer knows the header by its element with "relative" and "z-40", in it the panel by "px-4" and
    // "py-3", and the row of levels by "flex".
    <div ref={region} className="training-header relative z-40 border-b border-line bg-white">
      <div className="mr-(--corner,0px) flex items-center px-1 py-0.5 md:pl-3.5 sideways:pl-3.5">
        <IconButton icon={ChevronLeft} label="返回" onClick={onBack} />
        <h1 className="ml-1 min-w-0 flex-1 text-guide md:text-lead enlarged:text-[min(1.125rem,22px)]">
          {hasPanel ? (
            <button
              type="button"
              aria-expanded={expanded}
              aria-controls={panel}
              data-expand
              onClick={expanded ? collapse : expand}
              // As wide as the button that takes the arrow's place, so that the title never wraps anew.
              className={classes(row, !expanded && "pr-4")}
            >
              {name}
              {!expanded && <ChevronDown aria-hidden className="size-7 shrink-0 text-muted" />}
            </button>
          ) : (
            <span className={classes(row, "pr-4")}>{name}</span>
          )}
        </h1>
        {hasPanel && expanded && (
          <IconButton icon={ChevronUp} label="收起" onClick={collapse} className="text-muted" />
        )}
      </div>
      {hasPanel && (
        // Hidden rather than taken away: an instruction that is being read aloud goes on when the panel closes. It fades,
        // and takes presses until it is gone, so that one meant for it doesn't reach an answer behind it.
        <div
          id={panel}
          className={classes(
            "training-panel absolute top-full right-(--beyond,0px) left-0 flex max-h-[60dvh] flex-col gap-3 overflow-y-auto rounded-b-card bg-white px-4 py-3 shadow-float md:flex-row md:items-center",
            // In very large letters it would hide the picture; from the foot of the screen it doesn't reach so far.
            "max-[20rem]:fixed max-[20rem]:top-auto max-[20rem]:right-0 max-[20rem]:bottom-0 max-[20rem]:max-h-[42dvh] max-[20rem]:rounded-t-card max-[20rem]:rounded-b-none",
            !expanded && "invisible opacity-0 transition-[opacity,visibility] duration-300",
          )}
        >
          {hasLevels && (
            <LevelPicker
              label={texts.level}
              current={difficulty}
              locked={guest}
              lockedHint={texts.unlock}
              onChoose={chooseLevel}
            />
          )}
          {instruction && (
            <div className="flex flex-1 items-center gap-3 rounded-control bg-paper p-3">
              <p className="min-w-0 flex-1">{instruction}</p>
              <SpeakButton text={instruction} lang={isCantonese ? "zh-HK" : "zh-CN"} />
            </div>
          )}
        </div>
      )}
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

function useAutoCollapse(startsOpen: boolean) {
  const [expanded, setExpanded] = useState(startsOpen);
  /** At first it may be open by itself: whoever goes back then means the page. */
  const [isAskedFor, setAskedFor] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const region = useRef<HTMLDivElement>(null);

  const collapse = useCallback(() => {
    clearTimeout(timer.current);
    // Whoever is in the panel by keyboard stays in the header when it closes.
    if (region.current?.contains(document.activeElement))
      region.current.querySelector<HTMLElement>("[data-expand]")?.focus();
    setExpanded(false);
  }, []);
  useStep(expanded && isAskedFor, collapse);
  const stayOpen = useCallback(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(collapse, COLLAPSE_MS);
  }, [collapse]);

  useEffect(() => {
    if (!expanded) return;
    stayOpen();
    // Whoever presses start, or anything else on the page, wants to see the page.
    const onClick = ({ target }: MouseEvent) => {
      if (!region.current?.contains(target as Node)) collapse();
    };
    window.addEventListener("click", onClick, true);
    return () => {
      window.removeEventListener("click", onClick, true);
      clearTimeout(timer.current);
    };
  }, [expanded, stayOpen, collapse]);

  const expand = () => {
    setExpanded(true);
    setAskedFor(true);
  };
  return { expanded, expand, collapse, stayOpen, region };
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
    <fieldset className="min-w-0 shrink-0">
      <legend className="sr-only">{label}</legend>
      <div className="flex flex-wrap items-center gap-2">
        {LEVELS.map((level) => {
          const selected = level === current;
          return (
            <button
              key={level}
              type="button"
              aria-pressed={selected}
              onClick={() => onChoose(level)}
              className={classes(
                "min-h-touch min-w-0 flex-1 rounded-control font-bold md:min-w-touch",
                selected ? levelColours(level) : "bg-sunk text-muted",
                !selected && locked && level > 1 && "opacity-50 grayscale",
              )}
            >
              L{level}
            </button>
          );
        })}
        {locked && <span className="basis-full text-note text-muted md:basis-auto">{lockedHint}</span>}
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
