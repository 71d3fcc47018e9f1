import type { LucideIcon } from "lucide-react";
import { useLanguage } from "@/core";

/** The head of a practice that ends by its own button. */
export function MusicBar({ icon: Icon, title }: { icon: LucideIcon; title: string }) {
  const { strings } = useLanguage();
  return (
    // The phone app leaves space around a page, which the head fills as in every other practice.
    <header className="mx-[var(--page-edge,0px)] mt-[var(--page-edge,0px)] flex items-center gap-3.5 border-b border-line bg-white px-4 py-2.5 md:px-6">
      <span
        aria-hidden
        className="grid size-12 shrink-0 place-items-center rounded-control bg-tint-indigo text-deep-indigo"
      >
        <Icon className="size-7" />
      </span>
      <div className="min-w-0 leading-snug">
        <p className="text-guide font-bold md:text-lead">{title}</p>
        <p className="text-note text-muted">{strings.musicTherapyTitle}</p>
      </div>
    </header>
  );
}
