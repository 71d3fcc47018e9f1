import { type ComponentType, useLayoutEffect, useState } from "react";
import { AppUnavailable } from "./AppUnavailable";
import { isEngineTooOld } from "./engineAge";
import { fetchNewVersion } from "./newVersion";

let loadedApp: ComponentType | undefined;

/** Loads the application, or what says that it can't be loaded. */
export async function loadApp(): Promise<ComponentType> {
  try {
    const { default: App, home } = await import("./App");
    // A home page that can't be loaded says so itself, inside the application.
    await home.preload().catch(() => {});
    loadedApp = App;
  } catch (error) {
    console.error("[App] The application could not be loaded:", error);
    // The browser may have brought back a page from before an update.
    await fetchNewVersion();
    loadedApp = isEngineTooOld(error) ? () => <AppUnavailable reason="appTooNew" /> : AppUnavailable;
  }
  return loadedApp;
}

/**
 * Loads the application once it is mounted, so not before the gates let the user in. React's own lazy components
 * would hold the finished page back for a third of a second, to keep the loading text from flickering.
 */
export function AppLoader() {
  const [loaded, setLoaded] = useState(loadedApp && { App: loadedApp });
  useLayoutEffect(() => {
    if (!loadedApp) void loadApp().then((App) => setLoaded({ App }));
  }, []);
  if (!loaded) return <main className="grid min-h-screen place-items-center">正在加载应用…</main>;
  return <loaded.App />;
}
