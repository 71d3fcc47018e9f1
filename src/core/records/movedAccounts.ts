import { type DeviceStore, getDeviceStore } from "../config";
import type { TrainingOwner } from "./types";

const STORE_KEY = "aphasia_moved_accounts";

/**
 * Accounts of this device that have got one in the backend since. A practice or an assessment that was going on
 * in another tab then still names the former.
 */
export function createMovedAccounts(store: DeviceStore = getDeviceStore()) {
  function read(): Record<string, TrainingOwner> {
    try {
      return JSON.parse(store.getItem(STORE_KEY) ?? "{}");
    } catch {
      return {};
    }
  }

  return {
    add(former: TrainingOwner, { id, username }: TrainingOwner): void {
      try {
        store.setItem(STORE_KEY, JSON.stringify({ ...read(), [former.id]: { id, username } }));
      } catch {
        // A full device: only a practice that is going on just now would miss it.
      }
    },
    findPresent: <Owner extends TrainingOwner>(owner: Owner): Owner => ({ ...owner, ...read()[owner.id] }),
  };
}
