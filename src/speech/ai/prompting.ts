import type { TrainingLanguage, UiLanguage } from "@/core";
import type { AiChatMessage, AiClient } from "./aiClient";

export interface AiDeps extends AiClient {
  getUiLanguage(): UiLanguage;
}

/** In which script a model shall answer, and the words that tell it so. */
export interface Script {
  name: "简体中文" | "繁體中文";
  isTraditional: boolean;
  instruction: string;
  pick(simplified: string, traditional: string): string;
}

const SIMPLIFIED: Script = {
  name: "简体中文",
  isTraditional: false,
  instruction: "请使用简体中文。",
  pick: (simplified) => simplified,
};

const TRADITIONAL: Script = {
  name: "繁體中文",
  isTraditional: true,
  instruction: "請使用繁體中文。",
  pick: (_, traditional) => traditional,
};

export const chooseScript = (uiLanguage: UiLanguage, trainingLanguage?: TrainingLanguage): Script =>
  uiLanguage === "zh-HK" || trainingLanguage === "cantonese" ? TRADITIONAL : SIMPLIFIED;

export const STRICT_JSON = "请返回严格的 JSON。";

/** The two messages of a single question: who the model is, then what it shall do. */
export const ask = (system: readonly string[], user: readonly string[]): AiChatMessage[] => [
  { role: "system", content: system.join("\n") },
  { role: "user", content: user.join("\n") },
];

/** Practice goes on without the model: a failure is written down and the fallback stands in, or what it makes of that. */
export async function orElse<T extends string | object | boolean | undefined>(
  logText: string,
  fallback: T | ((error: unknown) => T),
  operation: () => Promise<T>,
): Promise<T> {
  try {
    return await operation();
  } catch (error) {
    console.error(logText, error);
    return typeof fallback === "function" ? fallback(error) : fallback;
  }
}

/** For operations whose caller tells the user that they failed. */
export async function logFailure<T>(logText: string, operation: () => Promise<T>): Promise<T> {
  try {
    return await operation();
  } catch (error) {
    console.error(logText, error);
    throw error;
  }
}
