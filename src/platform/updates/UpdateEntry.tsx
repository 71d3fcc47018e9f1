/*
 * Shows the installed version or the news of an update in the sidebar, and opens the update dialog
 * when pressed. What it shows comes from UpdateContext, which PhoneUpdateGate fills.
 */
import { useContext } from "react";
import { UpdateContext } from "./contexts";
import { updateText } from "./updateTexts";

/** The way to the update dialog: a row of the open sidebar, a dot on the folded one. */
export function UpdateEntry({ compact = false, traditional = false }) {
  const update = useContext(UpdateContext);
  // Without a provider the application doesn't update itself, so there is nothing to offer.
  if (!update) return null;
  const label = updateText("entry", traditional);
  const news = updateText("entryAvailable", traditional);
  // The trim removes the space left at the end while the installed version's name is still empty.
  const name = update.available ? `${label}：${news}` : `${label} ${update.version}`.trim();
  // Hands the sidebar's script on, so that the dialog can open in the same one.
  const open = () => update.open(traditional);
  if (!compact) {
    return (
      <button
        type="button"
        aria-label={name}
        data-app-update-entry="expanded"
        onClick={open}
        className="flex min-h-touch w-full items-center justify-between gap-2 rounded-control px-3 py-1.5 text-left text-guide leading-tight hover:bg-sunk"
      >
        {label}
        {update.available ? (
          <span className="flex items-center gap-1.5 text-note font-bold text-wrong">
            <span data-app-update-dot className="size-[7px] shrink-0 rounded-full bg-wrong-mark" />
            {news}
          </span>
        ) : (
          <span className="text-note text-muted">{update.version || "—"}</span>
        )}
      </button>
    );
  }
  // Folded, the entry appears only when there is news; the open row stays, so a check can still be
  // started from there.
  if (!update.available) return null;
  return (
    <button
      type="button"
      aria-label={name}
      title={name}
      data-app-update-entry="compact"
      onClick={open}
      className="-top-[6px] absolute right-0 grid size-[30px] place-items-center rounded-full"
    >
      <span data-app-update-dot className="size-[10px] rounded-full bg-wrong-mark ring-2 ring-white" />
    </button>
  );
}
