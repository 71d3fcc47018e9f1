import type { Page } from "playwright-core";
import type { TrainingLanguage } from "../../src/core";
import type { Application } from "./journey";

export interface Visitor {
  application: Application;
  lang: TrainingLanguage;
  page: Page;
  /** Looks at what is on the screen, which is called so in the report. `page`: another than the visitor's own. */
  look(screen: string, page?: Page): Promise<void>;
}

/** A walk past a few screens. Several follow each other on one page: most of the time goes into opening it. */
export type Tour = (visitor: Visitor) => Promise<void>;
