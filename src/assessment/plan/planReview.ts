import { isReturned, type PlanRow, toPlan, toPlanRow } from "./planRows";
import type { PlanStore } from "./planStore";
import { keepCompleted } from "./planTasks";
import type { WeeklyPlan } from "./types";

/**
 * A learner's plan in a guide's hands. It lives in the backend alone: a copy on the guide's device could be out of date,
 * and nobody else would know of a change kept there. So whatever fails, throws.
 */
export function createPlanReview({ updatePlanApproval, shared }: PlanStore) {
  const { table, getNow, readCurrentRow } = shared;

  /** null, too, for a plan that was returned: nobody practises by it. */
  async function readLearnerPlan(learnerId: string): Promise<WeeklyPlan | null> {
    const row = await readCurrentRow(learnerId);
    if (row === undefined) throw new Error("The learner's plan could not be read.");
    const plan = row && toPlan(row);
    return plan && isReturned(plan) ? null : plan;
  }

  /**
   * Stores the edited tasks, the advice and the decision at once. `current` is the plan as it was just read: when it has
   * changed again since, nothing is stored. Answers the plan as the learner gets it.
   */
  async function storePlanReview(
    plan: WeeklyPlan,
    decision: "therapist_modified" | "approved",
    notes: string,
    current: WeeklyPlan,
  ): Promise<WeeklyPlan> {
    const time = getNow().toISOString();
    const changes: Partial<PlanRow> = {
      plan_data: keepCompleted(plan.dailyTasks, current.dailyTasks),
      approval_status: decision,
      therapist_notes: notes || null,
      updated_at: time,
      ...(decision === "approved" && { approved_at: time }),
    };
    const { data } = await table()
      .update(changes)
      .eq("id", plan.id)
      .eq("updated_at", current.updatedAt)
      .select()
      .single<PlanRow>()
      .throwOnError();
    return toPlan(data);
  }

  /** The learner may then have a new plan made. The row stays for the advice in it, which the next plan heeds. */
  async function returnPlan({ id }: WeeklyPlan, notes: string): Promise<void> {
    if (!(await updatePlanApproval(id, "rejected", notes))) throw new Error("The plan was not returned.");
  }

  /** What a guide wrote into a plan that was returned: the next one brings it along. */
  async function readAdvice(learnerId: string): Promise<Pick<WeeklyPlan, "therapistNotes" | "therapistId">> {
    const row = await readCurrentRow(learnerId);
    return { therapistNotes: row?.therapist_notes ?? undefined, therapistId: row?.therapist_id ?? undefined };
  }

  /** Unless the learner has made one meanwhile. */
  async function storeNewPlan(plan: WeeklyPlan): Promise<void> {
    if (await readLearnerPlan(plan.userId)) return;
    const row = toPlanRow(plan, getNow().toISOString());
    await table().upsert(row, { onConflict: "user_id,week_start" }).throwOnError();
  }

  return { readLearnerPlan, readAdvice, storeNewPlan, storePlanReview, returnPlan };
}
