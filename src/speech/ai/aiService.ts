import type { ServiceAccess } from "../recognition/cloudAsr";
import { rewriteMedicalTermsDeep } from "../standard";
import { createAiClient } from "./aiClient";
import { createAnswerJudging } from "./answerJudging";
import { createCreativeTexts } from "./creativeTexts";
import { createDocumentReading } from "./documentReading";
import { createPracticePlans } from "./practicePlans";
import type { AiDeps } from "./prompting";
import { runAiOperation } from "./runAiOperation";
import { createScenarioChats } from "./scenarioChat";

type Operation = (...request: never[]) => Promise<unknown>;

/** The operations under their own names, each with a second attempt. */
function withRetry<T extends Record<string, Operation>>(
  operations: T,
  finish = (result: unknown) => result,
): T {
  const wrapped = Object.entries(operations).map(([name, operation]) => [
    name,
    async (...request: never[]) => finish(await runAiOperation(name, () => operation(...request))),
  ]);
  return Object.fromEntries(wrapped);
}

export function createAiService(access: ServiceAccess, getUiLanguage: AiDeps["getUiLanguage"]) {
  const deps: AiDeps = { ...createAiClient(access), getUiLanguage };
  return {
    // What the application says has no medical words.
    ...withRetry(
      { ...createCreativeTexts(deps), ...createAnswerJudging(deps), ...createPracticePlans(deps) },
      rewriteMedicalTermsDeep,
    ),
    // What people wrote stays as it stands.
    ...withRetry(createDocumentReading(deps)),
    /** Answers by itself when it fails, so it needs no second attempt. */
    createScenarioChat: createScenarioChats(deps),
  };
}
