/*
 * The hook loads a list in an effect and keeps it in state together with the key it was loaded
 * for. What it returns is worked out at each render by comparing that key with the one asked for
 * now.
 */
import { useEffect, useState } from "react";
import {
  type AiContentModuleId,
  type ApprovedContentItem,
  loadApprovedContent,
} from "./approvedContentLoader";

/**
 * One shared array, so that the empty result keeps its identity between renders.
 */
const NO_ITEMS: ApprovedContentItem[] = [];

/** The approved items of one training: none while they load. */
export function useApprovedContent(
  key: AiContentModuleId,
  load: typeof loadApprovedContent = loadApprovedContent,
): { items: ApprovedContentItem[]; loading: boolean } {
  const [loaded, setLoaded] = useState<{ key: AiContentModuleId; items: ApprovedContentItem[] }>();

  useEffect(() => {
    let isCurrent = true;
    load(key)
      .catch((error: unknown) => {
        // A failed load ends as an empty list with loading false, so no screen waits forever.
        console.warn(`[useApprovedContent] Error loading ${key}:`, error);
        return NO_ITEMS;
      })
      .then((items) => {
        if (isCurrent) setLoaded({ key, items });
      });
    return () => {
      // An answer for the earlier key can still arrive after this and must not replace the newer
      // one.
      isCurrent = false;
    };
  }, [key, load]);

  // When the key changes, this render already reports loading, before the effect has run.
  return loaded?.key === key ? { items: loaded.items, loading: false } : { items: NO_ITEMS, loading: true };
}
