import type { ServiceAccess } from "../recognition/cloudAsr";
import { createAiClient } from "./aiClient";
import { createAnswerJudging } from "./answerJudging";
import { createCreativeTexts } from "./creativeTexts";
import { createDocumentReading } from "./documentReading";
import { createPracticePlans } from "./practicePlans";
import type { AiDeps } from "./prompting";
import { runAiOperation } from "./runAiOperation";
import { createScenarioChats } from "./scenarioChat";

type Operation = (...request: never[]) => Promise<unknown>;

/** The operations under their own names, each with a second attempt and results in practice wording. */
function withRetry<T extends Record<string, Operation>>(operations: T): T {
  const wrapped = Object.entries(operations).map(([name, operation]) => [
    name,
    (...request: never[]) => runAiOperation(name, () => operation(...request)),
  ]);
  return Object.fromEntries(wrapped);
}

export function createAiService(access: ServiceAccess, getUiLanguage: AiDeps["getUiLanguage"]) {
  const deps: AiDeps = { ...createAiClient(access), getUiLanguage };
  return {
    ...withRetry({
      ...createCreativeTexts(deps),
      ...createAnswerJudging(deps),
      ...createPracticePlans(deps),
      ...createDocumentReading(deps),
    }),
    /** Answers by itself when it fails, so it needs no second attempt. */
    createScenarioChat: createScenarioChats(deps),
  };
}
