import type { Page } from "playwright-core";
import type { TrainingLanguage } from "../../src/core";
import type { Application } from "./journey";

/** Looks at what is on the screen. */
export type Look = (screen: string, page: Page) => Promise<void>;

export type Tour = (application: Application, lang: TrainingLanguage, look: Look) => Promise<void>;
