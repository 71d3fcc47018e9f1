/*
 * Draws the found learners with a checkbox each and one above them for the whole list. No tick is
 * kept here: a click hands the binding a complete new list of ids, and the next render reads it
 * back from the form. Nothing here subscribes to the form, so the parent has to render the list
 * again after a change.
 */
import type { ReactNode } from "react";
import { LongTable } from "@/core/ui";
import type { GuideBinding } from "./guideBinding";
import { Nothing } from "./parts";
import type { AccessCenterUser } from "./types";

type TickProps = { isTicked: boolean; onTick: (isTicked: boolean) => void; children: ReactNode };

/**
 * The box follows isTicked alone, so a click shows only once the caller has stored it and rendered
 * again.
 */
const Tick = ({ isTicked, onTick, children }: TickProps) => (
  <label className="flex min-h-11 items-center gap-2.5 wrap-anywhere">
    <input
      type="checkbox"
      checked={isTicked}
      onChange={(event) => onTick(event.target.checked)}
      className="size-6 shrink-0 accent-brand"
    />
    <span>{children}</span>
  </label>
);

/** Learners to tick, for a guide whom they get together. */
export function LearnerList({
  binding,
  learners,
}: {
  binding: GuideBinding;
  learners: readonly AccessCenterUser[];
}) {
  const { learnerIds, listedGuide } = binding.form.getState();
  // The box for the whole list compares sizes only, so learnerIds must not hold anybody who is
  // missing from learners.
  const ticked = new Set(learnerIds);
  // Without this return, 0 ticked of 0 would show that box as ticked.
  if (learners.length === 0) return <Nothing>没有符合的练习者</Nothing>;
  return (
    <div className="grid gap-2 rounded-control border-2 border-line p-3">
      <Tick
        isTicked={ticked.size === learners.length}
        onTick={(isTicked) => binding.chooseLearners(isTicked ? learners.map(({ id }) => id) : [])}
      >
        <b>全选</b>（已选 {ticked.size} / {learners.length} 位）
      </Tick>
      <div className="grid max-h-96 gap-3 overflow-y-auto">
        <LongTable
          key={listedGuide}
          label="练习者"
          columns={[
            {
              title: "练习者",
              // Both branches build a new array and leave the one in the store untouched.
              cell: ({ id, name, username }) => (
                <Tick
                  isTicked={ticked.has(id)}
                  onTick={(isTicked) =>
                    binding.chooseLearners(
                      isTicked ? [...learnerIds, id] : learnerIds.filter((chosen) => chosen !== id),
                    )
                  }
                >
                  <b>{name || username || id}</b> <span className="text-muted">@{username}</span>
                </Tick>
              ),
            },
          ]}
          rows={learners}
          rowKey={({ id }) => id}
        />
      </div>
    </div>
  );
}
