/** What every visit needs at once, though it is imported where it is shown. The build sends it in one piece. */

export * as home from "@/assessment/HomePage";
export * as app from "./App";
