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
    // What the application says of somebody's practice has no medical words.
    ...withRetry({ ...createAnswerJudging(deps), ...createPracticePlans(deps) }, rewriteMedicalTermsDeep),
    // "Get well soon" stays in a song, and what people wrote as it stands.
    ...withRetry({ ...createCreativeTexts(deps), ...createDocumentReading(deps) }),
    /** Answers by itself when it fails, so it needs no second attempt. */
    createScenarioChat: createScenarioChats(deps),
  };
}
