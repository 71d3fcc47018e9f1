import { Menu } from "lucide-react";
import { type Ref, useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from "react";
import { AI_NOTICE_VIEWS, getRoleHomeView, isPracticeView, useLanguage, type ViewState } from "@/core";
import { classes, Mark, useStep } from "@/core/ui";
import { useWayBack } from "@/platform/back/useWayBack";
import { AiContentNotice } from "./AiContentNotice";
import { canFillScreen, FullScreenButton } from "./FullScreenButton";
import { isNativeShell } from "./nativeShell";
import { PageArea } from "./PageArea";
import { preloadTrainingPages } from "./preload";
import { Sidebar } from "./Sidebar";
import type { Shell, ShellState } from "./shell";
import { listen } from "./shellEvents";
import { shellText } from "./shellTexts";

/** 768 px, or more for those who read in larger letters: exactly where the styles change. */
const narrowWindow = () => window.matchMedia("not all and (min-width: 48rem)");
/** A phone held sideways, which has no height to spare; not one held upright whose keyboard is open. */
const lowWindow = () =>
  window.matchMedia("(orientation: landscape) and (max-height: 30rem) and (min-width: 500px)");

/** How the sidebar begins: over the page when asked for, or beside it as icons or with its words. */
function getSidebarPlace(): "drawer" | "icons" | "words" {
  const isNarrow = narrowWindow().matches;
  // The phone application's own layer has a drawer in every narrow window.
  if (lowWindow().matches && !(isNarrow && isNativeShell())) return "icons";
  return isNarrow ? "drawer" : "words";
}

const useSidebarPlace = () =>
  useSyncExternalStore(
    (onChange) =>
      listen([
        [narrowWindow(), "change", onChange],
        [lowWindow(), "change", onChange],
      ]),
    getSidebarPlace,
  );

/**
 * Sidebar, page and what floats above them. The phone app's own layer finds its way by this markup: the order of the
 * elements, the classes "flex", "h-screen" and "fixed" and the host's attribute.
 */
export function ShellLayout({ shell, state }: { shell: Shell; state: ShellState }) {
  const { view, role, status, turn } = state;
  const isNative = isNativeShell();
  const place = useSidebarPlace();
  const isDrawer = place === "drawer";
  // The phone application's own layer shows and hides the drawer.
  const beginsExpanded = place === "words" || (isDrawer && isNative);
  const [isExpanded, setExpanded] = useState(beginsExpanded);
  const [lastPlace, setLastPlace] = useState(place);
  if (place !== lastPlace) {
    setLastPlace(place);
    setExpanded(beginsExpanded);
  }
  const isDrawerOpen = isExpanded && isDrawer && !isNative;
  useWayBack(view !== getRoleHomeView(role), shell.goHome);
  const page = useRef<HTMLDivElement>(null);
  const sidebar = useRef<HTMLDivElement>(null);
  const menuButton = useRef<HTMLButtonElement>(null);

  useEffect(() => {
    const onRequest = (event: Event) => {
      const expanded = (event as CustomEvent).detail?.expanded;
      if (typeof expanded !== "boolean") return;
      if (expanded) void preloadTrainingPages();
      setExpanded(expanded);
    };
    return listen([[window, "aphasia-native-sidebar-request", onRequest]]);
  }, []);

  useStep(isDrawerOpen, () => setExpanded(false));
  useEffect(() => {
    if (!isDrawerOpen) return;
    sidebar.current?.querySelector("button")?.focus();
    const onKey = (event: Event) => (event as KeyboardEvent).key === "Escape" && setExpanded(false);
    const stopListening = listen([[window, "keydown", onKey]]);
    return () => {
      stopListening();
      // Unless a chosen page has taken the focus already.
      if (!page.current?.contains(document.activeElement)) menuButton.current?.focus();
    };
  }, [isDrawerOpen]);

  const shownView = useRef(view);
  useLayoutEffect(() => {
    if (shownView.current === view) return;
    shownView.current = view;
    page.current?.scrollTo(0, 0);
    // From here the next key press reaches the new page, not the menu that led to it.
    page.current?.focus({ preventScroll: true });
  }, [view]);

  const navigate = (next: ViewState) => {
    if (shell.navigateFromSidebar(next) && place !== "words") setExpanded(false);
  };

  return (
    <div
      className={classes(
        "flex h-screen overflow-hidden supports-[height:100dvh]:h-dvh print:block print:h-auto print:overflow-visible",
        // Held sideways, a phone has its camera where the sidebar would be.
        !isDrawer &&
          "pt-[env(safe-area-inset-top)] pr-[env(safe-area-inset-right)] pl-[env(safe-area-inset-left)]",
      )}
    >
      {isExpanded && (
        <div
          aria-hidden="true"
          onClick={() => setExpanded(false)}
          className={classes("fixed inset-0 z-47 bg-ink/48 print:hidden", !isDrawer && "hidden")}
        />
      )}
      <div
        ref={sidebar}
        data-aphasia-sidebar-expanded={isExpanded}
        className={classes(
          // Above the header of a training, whose place in the stack the phone app needs; below what covers the window.
          "inset-y-0 left-0 z-48 shrink-0 duration-300 ease-calm print:hidden",
          isDrawer ? "fixed" : "relative",
          // Seen from the start when it opens, so that it can take the focus.
          isDrawer &&
            (isExpanded
              ? "transition-[translate]"
              : "invisible -translate-x-full transition-[translate,visibility]"),
        )}
      >
        <Sidebar
          currentView={view}
          onNavigate={navigate}
          isExpanded={isExpanded}
          toggleSidebar={() => setExpanded(!isExpanded)}
          userRole={role}
          authRuntimeStatus={status}
        />
      </div>
      <main inert={isDrawerOpen} className="flex min-w-0 flex-1 flex-col print:block">
        {!isNative && (
          // Hidden rather than taken away: whatever covers the window must find it when the phone is turned.
          <TopBar isHidden={!isDrawer} menuButton={menuButton} onOpenMenu={() => setExpanded(true)} />
        )}
        <div
          ref={page}
          tabIndex={-1}
          // "relative": text that only a screen reader finds scrolls along, instead of making the whole shell longer.
          className={classes(
            "relative min-h-0 flex-1 overflow-y-auto outline-none print:overflow-visible",
            // The headers of trainings leave this corner free; other pages begin below it.
            canFillScreen() && "lg:[--corner:3.5rem]",
          )}
        >
          <PageArea
            key={turn}
            view={view}
            actions={{ onBack: shell.goHome, onNavigate: (next) => void shell.navigateToView(next) }}
          />
          {/* Narrower screens have it in the menu. */}
          <FullScreenButton className="absolute top-0.5 right-1 z-41 grid size-touch place-items-center hover:bg-sunk max-lg:hidden" />
        </div>
        {/* Its coming and going would move an exercise under a finger. */}
        {AI_NOTICE_VIEWS.includes(view) && !isPracticeView(view) && <AiContentNotice />}
      </main>
    </div>
  );
}

type TopBarProps = { isHidden: boolean; menuButton: Ref<HTMLButtonElement>; onOpenMenu(): void };

/** On a phone's browser the closed sidebar would otherwise be out of reach. */
function TopBar({ isHidden, menuButton, onOpenMenu }: TopBarProps) {
  const { strings } = useLanguage();
  return (
    <header
      className={classes(
        "flex min-h-13.5 shrink-0 items-center gap-1.5 border-b border-line bg-white/90 pr-3 pl-1 text-guide font-bold print:hidden",
        isHidden && "hidden",
      )}
    >
      <button
        type="button"
        ref={menuButton}
        aria-label={shellText("openMenu")}
        onClick={onOpenMenu}
        className="-outline-offset-4 grid w-14 place-items-center self-stretch"
      >
        <Menu aria-hidden className="size-7" />
      </button>
      <Mark className="size-9" />
      {strings.appTitle}
    </header>
  );
}
