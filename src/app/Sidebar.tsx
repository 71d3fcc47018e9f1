/*
 * Draws the navigation in two forms: expanded, with sections, groups and words, or folded to a
 * column of icons. A press on a view in the expanded list goes through one check, which either
 * navigates or remembers the view and shows the prompt for an account. The folded form applies
 * that check to two views only. The parent owns the current view and the expanded state; the
 * sidebar keeps just the view being asked about, and each group whether it is open.
 */
import { ChevronDown, ChevronLeft, ChevronRight, ChevronUp } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { GUEST_ALLOWED_VIEWS, getCurrentUser, type UserRole, useLanguage, type ViewState } from "@/core";
import { classes } from "@/core/ui";
import { GuestPrompt } from "@/engine/screens/GuestPrompt";
import { AppUpdateEntry } from "@/platform/gates";
import type { AuthRuntimeStatus } from "./authStatus";
import { FullScreenButton } from "./FullScreenButton";
import {
  getFoldedLinks,
  getNavSections,
  labelText,
  linkText,
  type NavGroup,
  type NavLink,
} from "./navigation";
import { SidebarAccount, SidebarAccountIcon } from "./SidebarAccount";
import { shellText } from "./shellTexts";

export const APP_LOGO_URL = "/aphasia-logo.jpg";

interface SidebarProps {
  currentView: ViewState;
  onNavigate(view: ViewState): void;
  isExpanded: boolean;
  /**
   * Takes no value: the parent flips its own state, and isExpanded comes back changed.
   */
  toggleSidebar(): void;
  /**
   * Decides which sections and links are listed, not which are locked; "patient" when absent.
   */
  userRole?: UserRole;
  /**
   * Only handed on to the account entry of the expanded form. Locks go by the stored user instead,
   * so the two needn't change in the same render.
   */
  authRuntimeStatus: AuthRuntimeStatus["status"];
}

export function Sidebar({
  currentView,
  onNavigate,
  isExpanded,
  toggleSidebar,
  userRole = "patient",
  authRuntimeStatus,
}: SidebarProps) {
  const language = useLanguage();
  /** The view that a guest asked for and that needs an account. */
  const [lockedView, setLockedView] = useState<ViewState | null>(null);
  // Read anew in each render and not subscribed to, so a sign-in shows with the next render,
  // whatever causes that. Setting state while rendering, as below, is allowed only under a
  // condition that ends it: once lockedView is null it doesn't repeat.
  const user = getCurrentUser();
  // On a slow line a sign-up may end while its guest is being asked for an account.
  if (user && lockedView) setLockedView(null);

  // Having a user unlocks every view, whatever the role. A guest passes only for the listed views:
  // LISTENING_WORD opens at once, while one that isn't listed brings the prompt.
  const isLocked = (view: ViewState) => !user && !GUEST_ALLOWED_VIEWS.includes(view);
  // Does one or the other: a locked view is remembered and onNavigate isn't called, so the page
  // behind the prompt stays as it is.
  const open = (view: ViewState) => (isLocked(view) ? setLockedView(view) : onNavigate(view));
  // Label and arrow tell what a press will do, not how things are: expanded, they say fold and
  // point left.
  const toggleLabel = shellText(isExpanded ? "foldSidebar" : "unfoldSidebar");
  const ToggleIcon = isExpanded ? ChevronLeft : ChevronRight;

  // The two forms are separate branches, so folding unmounts the groups and they come back closed.
  // The prompt stands outside both, and lockedView above them, so an open prompt outlasts a change
  // of form.
  return (
    <aside
      className={classes(
        "relative flex h-full flex-col border-r border-line bg-white pt-4.5 pb-3",
        isExpanded ? "w-64 px-3" : "w-20 items-center px-2",
      )}
    >
      <button
        type="button"
        aria-label={toggleLabel}
        aria-expanded={isExpanded}
        title={toggleLabel}
        onClick={toggleSidebar}
        className="-right-3 absolute top-5 z-10 grid size-10 place-items-center rounded-full bg-white text-muted shadow-card ring-1 ring-line after:absolute after:-inset-y-2 after:-left-4 after:right-0"
      >
        <ToggleIcon aria-hidden className="size-5" />
      </button>

      {isExpanded ? (
        <>
          <header className="flex items-center gap-3 px-2 pb-3.5">
            <img src={APP_LOGO_URL} alt={language.strings.appTitle} className="size-11 rounded-chip" />
            <div className="min-w-0 leading-tight">
              <p className="font-bold">{language.strings.appTitle}</p>
              <p className="text-note text-muted">{language.strings.appSlogan}</p>
            </div>
          </header>
          <nav aria-label={language.strings.normalNav} className="-mx-3 min-h-0 flex-1 overflow-y-auto px-3">
            {getNavSections(userRole).map(({ heading, entries }) => (
              <section key={heading}>
                <h2 className="px-3 pt-4 pb-1.5 text-note font-bold text-muted">
                  {language.strings[heading]}
                </h2>
                <ul>
                  {entries.map((entry) =>
                    "view" in entry ? (
                      <li key={entry.view}>
                        <NavButton
                          link={entry}
                          text={linkText(entry, language)}
                          isCurrent={entry.view === currentView}
                          isLocked={isLocked(entry.view)}
                          onOpen={open}
                        />
                      </li>
                    ) : (
                      <li key={entry.menuId}>
                        <NavGroupItem
                          group={entry}
                          currentView={currentView}
                          isLocked={isLocked}
                          onOpen={open}
                        />
                      </li>
                    ),
                  )}
                </ul>
              </section>
            ))}
            <FullScreenButton withWords className={classes(ROW, "lg:hidden")} />
          </nav>
          <SidebarAccount status={authRuntimeStatus} userRole={userRole} onNavigate={onNavigate} />
          <AppUpdateEntry traditional={language.isCantonese} />
        </>
      ) : (
        <>
          <img
            src={APP_LOGO_URL}
            alt={language.strings.appTitle}
            className="mt-14 mb-3 size-11 rounded-chip"
          />
          <nav
            aria-label={language.strings.normalNav}
            className="-mx-2 grid min-h-0 flex-1 content-start gap-1 overflow-y-auto px-2"
          >
            {getFoldedLinks(userRole).map((link) => {
              // Only these two icons ask a guest for an account; the other icons navigate directly
              // even where isLocked would be true. The dimming follows the same condition, so a
              // dimmed icon is one whose press brings the prompt.
              const asksForAccount = link.view === "AI_THERAPIST" || link.view === "ASSESSMENT";
              const isDimmed = asksForAccount && isLocked(link.view);
              // The icon stands without words here, so this text has to serve both as the tooltip
              // and as the name for screen readers.
              const text = linkText(link, language);
              return (
                <button
                  key={link.view}
                  type="button"
                  title={text}
                  aria-label={text}
                  aria-current={link.view === currentView ? "page" : undefined}
                  onClick={() => (asksForAccount ? open(link.view) : onNavigate(link.view))}
                  className={classes(
                    FOLDED,
                    link.view === currentView && "bg-brand-soft text-brand",
                    isDimmed && "opacity-70",
                  )}
                >
                  <link.icon aria-hidden className="size-6" />
                </button>
              );
            })}
            <FullScreenButton className={classes(FOLDED, "lg:hidden")} />
          </nav>
          <SidebarAccountIcon onNavigate={onNavigate}>
            <AppUpdateEntry compact traditional={language.isCantonese} />
          </SidebarAccountIcon>
        </>
      )}

      {lockedView && (
        <GuestPrompt
          view={lockedView}
          say={shellText}
          onStay={() => {
            // Clearing the state doesn't change the constant of this render: if DASHBOARD was
            // asked for, the comparison below still sees "DASHBOARD" and navigates there. For
            // another view the prompt just closes.
            setLockedView(null);
            // The sign-in page has no way back of its own: a guest who stays a guest gets home from here.
            if (lockedView === "DASHBOARD") onNavigate(lockedView);
          }}
          onSignIn={() => {
            // The prompt has to be closed here, since navigating doesn't clear lockedView. The
            // call goes to onNavigate and not through open, so the lock can't bring the prompt
            // back. The view first asked for isn't passed on.
            setLockedView(null);
            onNavigate("PERSONAL_INFO");
          }}
        />
      )}
    </aside>
  );
}

/**
 * Shared by the folded links and the full-screen button, so that the column keeps one size.
 * Standing below Sidebar is no problem: it is read when the component renders, after the module
 * has run.
 */
const FOLDED = "grid size-touch place-items-center rounded-control text-muted hover:bg-sunk";
/**
 * Shared by links, group headings and the full-screen row. The indent of links inside a group is
 * reckoned from its padding and gap, so change them together.
 */
const ROW =
  "flex min-h-touch w-full items-center gap-3 rounded-control px-3 py-1.5 text-left leading-tight hover:bg-sunk";
/**
 * The bar at the left is drawn outside the row, by the same step of 3 that the expanded list has
 * as padding. With less padding there the scrolling list would cut it off. "relative" ties the bar
 * to its row.
 */
const CURRENT =
  "relative bg-brand-soft font-bold text-brand hover:bg-brand-soft before:absolute before:inset-y-2 before:-left-3 before:w-1.5 before:rounded-r-chip before:bg-brand";

interface NavButtonProps {
  /**
   * The icon is optional because a group passes nothing but the view of its links.
   */
  link: Pick<NavLink, "view" | "iconKey"> & Partial<Pick<NavLink, "icon">>;
  text: string;
  isCurrent: boolean;
  /**
   * Only dims the row, and not even that when it is the current one. The button stays active,
   * since its press is what brings the prompt.
   */
  isLocked: boolean;
  onOpen(view: ViewState): void;
}

/** Without an icon it is an item inside a group. */
function NavButton({
  link: { view, icon: Icon, iconKey },
  text,
  isCurrent,
  isLocked,
  onOpen,
}: NavButtonProps) {
  // Without an icon the indent is 12 steps: 3 of padding, 6 of icon and 3 of gap in a row that has
  // one. The words of a group's links so begin exactly below those of its heading.
  return (
    <button
      type="button"
      data-testid={`nav-${view}`}
      aria-current={isCurrent ? "page" : undefined}
      onClick={() => onOpen(view)}
      className={classes(ROW, !Icon && "pl-12", isCurrent && CURRENT, isLocked && !isCurrent && "opacity-70")}
    >
      {Icon && (
        <Icon
          aria-hidden
          data-icon-key={iconKey}
          className={classes("size-6 shrink-0", !isCurrent && "text-muted")}
        />
      )}
      {text}
    </button>
  );
}

interface NavGroupItemProps {
  group: NavGroup;
  currentView: ViewState;
  /**
   * A function and not a value, because each link of the group needs an answer of its own.
   */
  isLocked(view: ViewState): boolean;
  /**
   * Sidebar passes its checking function here, so links in groups ask for an account just as
   * single ones do.
   */
  onOpen(view: ViewState): void;
}

/**
 * The heading only opens and closes its list and never navigates. Each group holds its own state,
 * so opening one leaves the others as they are.
 */
function NavGroupItem({ group, currentView, isLocked, onOpen }: NavGroupItemProps) {
  const language = useLanguage();
  // Begins closed even when the current view is among the group's links.
  const [isOpen, setOpen] = useState(false);
  const links = useRef<HTMLUListElement>(null);
  // Below the edge of a small screen nobody would see that anything has opened.
  useEffect(() => {
    // The effect runs after the list is in the document, so the ref is set. The parent is the list
    // item that Sidebar puts around the group, so heading and links come into view together;
    // another element between them would change what is scrolled. "nearest" moves nothing that is
    // already visible.
    if (isOpen) links.current?.parentElement?.scrollIntoView({ block: "nearest" });
  }, [isOpen]);
  const Indicator = isOpen ? ChevronUp : ChevronDown;
  // A fragment, so that button and list lie directly in the caller's list item, on which the
  // scrolling above relies.
  return (
    <>
      <button type="button" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)} className={ROW}>
        <group.icon aria-hidden className="size-6 shrink-0 text-muted" />
        <span className="min-w-0 flex-1">{labelText(group.label, language)}</span>
        <Indicator aria-hidden className="size-4.5 shrink-0 text-muted" />
      </button>
      {isOpen && (
        <ul ref={links}>
          {group.links.map((view) => (
            <li key={view}>
              <NavButton
                link={{ view }}
                text={linkText({ view }, language)}
                isCurrent={view === currentView}
                isLocked={isLocked(view)}
                onOpen={onOpen}
              />
            </li>
          ))}
        </ul>
      )}
    </>
  );
}
