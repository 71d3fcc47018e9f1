/*
 * Draws a row of tabs and the panel that belongs to each, usable by mouse, keyboard and screen
 * reader. One table sets the order, the wording and the ids, and the props take their keys from
 * it. The active id is the only state: it starts from the page's address, and clicks and arrow
 * keys change it without writing it back there.
 */
import { KeyRound, Link2, type LucideIcon, ShieldCheck, UsersRound, Waypoints } from "lucide-react";
import { type KeyboardEvent, type ReactNode, useId, useState } from "react";
import { classes } from "@/core/ui";

/**
 * "as const" keeps each id as a literal type, while "satisfies" still checks the fields. A tab
 * added here makes the compiler ask for its count and body wherever AccessTabs is used.
 */
const TABS = [
  { id: "overview", label: "概览", hint: "账户总数", icon: ShieldCheck },
  { id: "users", label: "用户总览", hint: "账户、身份与关系", icon: UsersRound },
  { id: "guides", label: "指导绑定", hint: "应用级指导者设置", icon: Link2 },
  { id: "relations", label: "关系记录", hint: "全局与家属关系", icon: Waypoints },
  { id: "security", label: "密码与审计", hint: "重置请求和操作日志", icon: KeyRound },
] as const satisfies readonly { id: string; label: string; hint: string; icon: LucideIcon }[];

type AccessCenterTab = (typeof TABS)[number]["id"];

/** The tab that the page's address names. */
const findAskedTab = (): AccessCenterTab => {
  // "?tab=users" opens the users tab; a missing or unknown name opens the overview.
  const asked = new URLSearchParams(window.location.search).get("tab");
  return TABS.find(({ id }) => id === asked)?.id ?? "overview";
};

const STEPS: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowLeft: -1 };

type AccessTabsProps = Readonly<
  Record<AccessCenterTab, { count: number; waiting?: boolean; body: ReactNode }>
>;

/** All bodies stay on the page, so that nothing typed or chosen there is lost by a look at another one. */
export function AccessTabs(tabs: AccessTabsProps) {
  // The function itself is passed, so the address is read for the first render only and can't undo
  // a later choice.
  const [active, setActive] = useState(findAskedTab);
  // A prefix of this component's own, so that the ids of buttons and panels don't clash with
  // others on the page.
  const name = useId();

  function moveByKey(event: KeyboardEvent) {
    const step = STEPS[event.key];
    // Keys without a step keep their usual effect, so Tab still leaves the row and Enter still
    // presses the button.
    if (!step) return;
    const place = TABS.findIndex(({ id }) => id === active);
    // Wraps round at both ends: left from the first of five tabs is (0 - 1 + 5) % 5 = 4, right
    // from the last is (4 + 1 + 5) % 5 = 0. Without the added length, the first case would give -1
    // and no tab.
    const next = TABS[(place + step + TABS.length) % TABS.length]!.id;
    setActive(next);
    // The button still has tabIndex -1 here, as the new state isn't rendered yet, but a script may
    // focus it all the same. Without this the focus would stay on the tab just left.
    document.getElementById(`${name}-${next}`)?.focus();
  }

  // Button and panel refer to each other by id. As hidden panels are rendered too, aria-controls
  // has a target for inactive tabs as well. Only the active button can be reached with Tab; the
  // arrow keys lead to the others.
  return (
    <>
      <div
        role="tablist"
        aria-label="权限中心"
        onKeyDown={moveByKey}
        className="grid paired gap-1 rounded-card bg-sunk p-1 md:grid-cols-3 xl:grid-cols-5"
      >
        {TABS.map(({ id, label, hint, icon: Icon }) => {
          const isActive = id === active;
          // In the colours of the number below, waiting goes before active, so open work stays
          // marked on the chosen tab too.
          const { count, waiting = false } = tabs[id];
          return (
            <button
              key={id}
              type="button"
              role="tab"
              id={`${name}-${id}`}
              aria-selected={isActive}
              aria-controls={`${name}-${id}-body`}
              tabIndex={isActive ? 0 : -1}
              onClick={() => setActive(id)}
              className={classes(
                "rounded-[1.25rem] px-3.5 py-2.5 text-left text-muted transition-colors duration-150",
                isActive && "bg-white shadow-card",
              )}
            >
              <span
                className={classes(
                  "flex items-center gap-2.5 text-guide font-bold",
                  isActive && "text-brand",
                )}
              >
                <Icon aria-hidden className="size-6 shrink-0 max-md:hidden" />
                <span className="flex-1">{label}</span>
                <span
                  className={classes(
                    "min-w-8 rounded-full px-2.5 text-center text-note tabular-nums",
                    waiting ? "bg-almost-soft text-almost" : isActive ? "bg-brand-soft" : "bg-paper",
                  )}
                >
                  {count}
                </span>
              </span>
              <span className="block text-note leading-snug max-md:hidden">{hint}</span>
            </button>
          );
        })}
      </div>
      {TABS.map(({ id }) => (
        <div
          key={id}
          role="tabpanel"
          id={`${name}-${id}-body`}
          aria-labelledby={`${name}-${id}`}
          hidden={id !== active}
        >
          {tabs[id].body}
        </div>
      ))}
    </>
  );
}
