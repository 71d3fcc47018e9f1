/** Called again for the same record, it changes nothing. False: the plan can't be read now, so ask again later. */
export type MarkModuleCompleted = (
  userId: string,
  moduleName: string,
  endedAt: Date,
  recordId: string,
) => Promise<boolean>;

type LoadPlanService = () => Promise<{ markModuleCompleted: MarkModuleCompleted }>;

let loadPlanService: LoadPlanService | undefined;

/** The weekly plan stands above this folder, so the application hands it in. It is loaded with the first save. */
export function tickPlansWith(load: LoadPlanService): void {
  loadPlanService = load;
}

export const loadMarkModuleCompleted = async (): Promise<MarkModuleCompleted | undefined> =>
  (await loadPlanService?.())?.markModuleCompleted;
