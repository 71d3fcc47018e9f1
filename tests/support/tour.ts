import type { Page } from "playwright-core";
import type { TrainingLanguage } from "../../src/core";
import type { Application } from "./journey";

export interface Visitor {
  application: Application;
  lang: TrainingLanguage;
  page: Page;
  /** Looks at what is on the screen, which is called so in the report. */
  look(screen: string): Promise<void>;
}

/** A walk past a few screens. Several follow each other on one page: most of the time goes into opening it. */
export type Tour = (visitor: Visitor) => Promise<void>;
