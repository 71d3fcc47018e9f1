/*
 * Joins the engine's props for an answer view with the content item.
 */
import type { GEFAwaitingInputProps } from "@/engine";
import type { NewAphasiaContentItem } from "../items/types";

export type NewAphasiaInputProps = GEFAwaitingInputProps & { sourceItem: NewAphasiaContentItem };
