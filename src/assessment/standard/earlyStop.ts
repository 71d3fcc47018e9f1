/*
 * Keeps the current run of failures; an answer that makes it long enough puts its subtest into
 * `stopped`. Call startItem before addAnswer, because a change of level clears the run.
 */
import type { AssessmentProtocolItem } from "./protocol";
import { shouldStopSubtestEarly } from "./scoring";
import type { AssessmentResponseStatus, AssessmentSubtest } from "./types";

/** Counts failures in a row, and which subtests have ended because of them. */
export function createEarlyStop() {
  const stopped = new Set<AssessmentSubtest>();
  let failures = 0;
  let level = 0;
  return {
    stopped: stopped as ReadonlySet<AssessmentSubtest>,

    startItem(item: AssessmentProtocolItem): void {
      if (item.level === level) return;
      level = item.level;
      failures = 0;
    },

    addAnswer(item: AssessmentProtocolItem, status: AssessmentResponseStatus): void {
      failures = status === "correct" ? 0 : failures + 1;
      // The run mixes silent and wrong answers; only the latest one's class goes to the rule.
      const answerClass = status === "no_response" ? status : "incorrect";
      if (shouldStopSubtestEarly(item.subtest, item.level, failures, answerClass)) stopped.add(item.subtest);
    },

    startSubtest(subtest: AssessmentSubtest): void {
      failures = 0;
      level = 0;
      stopped.delete(subtest);
    },
  };
}
