import {
  AudioLines,
  BookOpen,
  Ear,
  type LucideIcon,
  MessagesSquare,
  Music,
  PenLine,
  ScrollText,
  Speech,
} from "lucide-react";
import type { Paper } from "./papers";

export type Area =
  "listening" | "expression" | "reading" | "writing" | "articulation" | "communication" | "music" | "stories";

/** One area, one icon and one paper, wherever it shows up: learners find it by these, not by its name. */
export const AREAS: Readonly<Record<Area, { icon: LucideIcon; paper: Paper }>> = {
  listening: { icon: Ear, paper: "sky" },
  expression: { icon: Speech, paper: "orange" },
  reading: { icon: BookOpen, paper: "green" },
  writing: { icon: PenLine, paper: "amber" },
  articulation: { icon: AudioLines, paper: "red" },
  communication: { icon: MessagesSquare, paper: "teal" },
  music: { icon: Music, paper: "indigo" },
  stories: { icon: ScrollText, paper: "lime" },
};
