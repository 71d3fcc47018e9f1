import { type ComponentType, lazy } from "react";

const loadStyles = () => import("./pages.css");

/** A page whose code is loaded when it is first shown, or ahead of use. */
export class LazyPage<Props extends object = object> {
  private component?: ComponentType<Props>;

  constructor(
    private readonly file: () => Promise<{ default: ComponentType<Props> }>,
    private readonly styles: () => Promise<unknown> = loadStyles,
  ) {}

  private async load(): Promise<{ default: ComponentType<Props> }> {
    const [module] = await Promise.all([this.file(), this.styles()]);
    return module;
  }

  /** Then the page opens without a loading screen. */
  async preload(): Promise<void> {
    const module = await this.load();
    // A page that has opened meanwhile stays the same component, or it would begin anew.
    this.component ??= module.default;
  }

  getComponent(): ComponentType<Props> {
    this.component ??= lazy(() =>
      this.load().catch((error) => {
        // A lazy component remembers its failure: the next visit needs a new one.
        this.component = undefined;
        throw error;
      }),
    );
    return this.component;
  }
}
