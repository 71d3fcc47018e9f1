import { createPageStore, errorMessage, NO_MESSAGES } from "@/core";
import { ACCESS_SERVICES, type AccessServices } from "./accessDeps";
import { createGuideBinding } from "./guideBinding";
import { createPasswordResets } from "./passwordResets";
import type { AccessCenterData } from "./types";

/** As many warnings come when no source at all could be read. */
const SOURCE_COUNT = 7;
const LOAD_FAILED = "权限中心数据加载失败";

/** The access center without its screen: what was read last, and what an administrator may change. */
export function createAccessCenter(given: Partial<AccessServices> = {}) {
  const services: AccessServices = { ...ACCESS_SERVICES, ...given };
  const page = createPageStore(
    {
      ...NO_MESSAGES,
      isBusy: true as boolean,
      /** null until the first answer. */
      data: null as AccessCenterData | null,
    },
    "[AccessCenter]",
  );
  const getData = () => page.getState().data;
  const binding = createGuideBinding(services, getData, load);
  const resets = createPasswordResets(services, getData, load);
  let lastLoad = 0;

  /** Reads everything anew. Of two loads at once, the later one counts. */
  async function load(): Promise<void> {
    lastLoad += 1;
    const thisLoad = lastLoad;
    page.set({ isBusy: true });
    const outcome = await services.loadAccessCenterData().then(
      // Without an answer, what was read before is still the best there is.
      (data) => (data.warnings.length < SOURCE_COUNT ? { data, error: "" } : { error: LOAD_FAILED }),
      (error) => ({ error: errorMessage(error, LOAD_FAILED) }),
    );
    if (thisLoad !== lastLoad) return;
    page.set({ ...outcome, isBusy: false });
    binding.followData();
  }

  return { page, binding, resets, load };
}

export type AccessCenter = ReturnType<typeof createAccessCenter>;
