/**
 * Finds its way in the application by fixed points of its markup, and puts classes on them for the style sheet. It only
 * ever adds classes: the application may redraw an element at any time, and then they come anew.
 */
const mark = (element: Element | null | undefined, name: string) =>
  element?.classList.add(`aphasia-native-${name}`);

/**
 * Holds only if the element exists and carries every given name: for null the optional call yields
 * undefined, which counts as no.
 */
const hasClasses = (element: Element | null, ...names: string[]): element is Element =>
  names.every((name) => element?.classList.contains(name));

export interface Landmarks {
  main: Element | null;
  registrationMain: Element | null;
  /** Sidebar and page side by side; missing on pages that stand alone. */
  appShell: Element | null;
}

/**
 * Looks at the first main in the root and at its direct parent. An extra wrapper between the two
 * would leave appShell null, and syncShell then closes the drawer and marks nothing. The
 * registration main may be the same element as main.
 */
export function findLandmarks(root: Element): Landmarks {
  const main = root.querySelector("main");
  const parent = main?.parentElement ?? null;
  return {
    main,
    registrationMain: root.querySelector("main[data-registration-center-display-mode]"),
    appShell: hasClasses(parent, "flex", "h-screen") ? parent : null,
  };
}

export const markRegistration = (main: Element) => mark(main, "registration-main");

/**
 * Expects the sidebar's host right before main. Only classes change here, and the observer in
 * install.ts watches child lists, so marking doesn't set off another sync.
 */
export function markAppShell(appShell: Element, main: Element): void {
  mark(appShell, "app-shell");
  mark(main, "main");
  const host = main.previousElementSibling;
  const panel = host?.firstElementChild;
  mark(host, "sidebar-host");
  mark(panel, "sidebar-panel");
  mark(panel?.querySelector("button.-right-3"), "sidebar-toggle");
  for (const child of appShell.children) {
    // The rest of the shell's children count as backdrop only if they are fixed; other siblings
    // stay unmarked.
    if (child === main || child === host || !hasClasses(child, "fixed")) continue;
    mark(child, "web-backdrop");
    if (child.matches("button")) mark(child, "web-fullscreen-toggle");
  }
  mark(main.querySelector(".max-w-7xl.space-y-10"), "dashboard");
  markTrainingHeader(main);
  markNamingTraining(main);
}

function markTrainingHeader(main: Element): void {
  for (const header of main.querySelectorAll("div.relative.z-40")) {
    if (!header.querySelector("button[aria-label]")) continue;
    mark(header, "training-header");
    for (const row of header.querySelectorAll("div.flex")) {
      const labels = [...row.children]
        .filter((child) => child.matches("button"))
        .map((button) => button.textContent?.trim());
      // Only a row whose own buttons read both L1 and L5 is the strip; other flex rows in the
      // header stay as they are.
      if (labels.includes("L1") && labels.includes("L5")) mark(row, "difficulty-strip");
    }
  }
}

function markNamingTraining(main: Element): void {
  const isHintGroup = (element: Element) => hasClasses(element, "aphasia-native-naming-hint-group");
  let content: Element | undefined;
  for (const button of main.querySelectorAll("button.md\\:w-40.border-2")) {
    mark(button, "naming-hint-button");
    const item = button.parentElement;
    const group = item?.parentElement;
    if (!item || !group?.parentElement) continue;
    mark(item, "naming-hint-item");
    mark(group, "naming-hint-group");
    // With several groups the last one's parent wins; without hint buttons it stays undefined, and
    // the two lines after the loop do nothing.
    content = group.parentElement;
    for (const child of item.children) {
      if (child !== button && hasClasses(child, "absolute")) mark(child, "naming-hint-tooltip");
    }
  }
  mark(content, "naming-content");
  // Must follow the loop above: a group is told from the centre by the class it has just received
  // there.
  for (const child of content?.children ?? []) if (!isHintGroup(child)) mark(child, "naming-center");
}
