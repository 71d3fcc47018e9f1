/*
 * Gives each scenario its icon and paper style. Both tables are keyed by the full scenario type,
 * so a new scenario won't compile until it has an entry in each. Notices and labels share an icon
 * and differ only in their paper.
 */
import { Info, type LucideIcon, Mail, MessageSquareText, Receipt, Utensils } from "lucide-react";
import { PAPERS } from "@/core/ui";
import type { FunctionalReadingScenario } from "./types";

export const FUNCTIONAL_READING_SCENARIO_ICONS: Readonly<Record<FunctionalReadingScenario, LucideIcon>> = {
  menu: Utensils,
  sms: MessageSquareText,
  email: Mail,
  notice: Info,
  bill: Receipt,
  label: Info,
};

export const FUNCTIONAL_READING_SCENARIO_STYLES: Readonly<Record<FunctionalReadingScenario, string>> = {
  menu: PAPERS.orange,
  sms: PAPERS.blue,
  email: PAPERS.purple,
  notice: PAPERS.green,
  bill: PAPERS.yellow,
  label: PAPERS.teal,
};
