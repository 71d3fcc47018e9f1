/*
 * Shows a stage as a badge: coloured if it is known, plain otherwise, nothing if empty.
 */
import { Badge, type Paper } from "@/core/ui";

const STAGE_PAPERS: Readonly<Record<string, Paper>> = { 早期: "red", 中期: "amber", 后期: "green" };

export function StageBadge({ stage }: { stage: string }) {
  const paper = STAGE_PAPERS[stage];
  if (!stage) return null;
  return paper ? <Badge paper={paper}>{stage}</Badge> : <Badge plain>{stage}</Badge>;
}
