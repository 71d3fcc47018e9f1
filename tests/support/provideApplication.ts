import { beforeAll } from "vitest";
import { type Application, startApplication } from "./journey";

/** One application for all tests of a file; it is there when the first of them begins. */
export function provideApplication(): Application {
  const application = {} as Application;
  beforeAll(async () => {
    Object.assign(application, await startApplication());
    return application.stop;
  });
  return application;
}
