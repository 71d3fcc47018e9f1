export type MarkModuleCompleted = (userId: string, moduleName: string) => Promise<void>;

type PlanService = { markModuleCompleted: MarkModuleCompleted };

/** The weekly plan stands above this folder, and a first visit needs none of it: it comes with the first save. */
const planService = import.meta.glob<PlanService>("/src/assessment/trainingPlanService.ts");

let loaded: MarkModuleCompleted | undefined;

export async function loadMarkModuleCompleted(): Promise<MarkModuleCompleted | undefined> {
  const [load] = Object.values(planService);
  loaded ??= (await load?.())?.markModuleCompleted;
  return loaded;
}
