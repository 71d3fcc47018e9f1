/*
 * Puts the application behind its update check. One gate holds the state, and each change of it
 * arrives here as a view that decides what is rendered: a waiting notice, the children, the
 * children made inert behind the overlay, or the overlay alone. Two contexts lead back to the gate
 * from below, one to open the dialog and one to report whether the home page is shown.
 */
import { type ReactNode, useEffect, useMemo, useState, useSyncExternalStore } from "react";
import { getDeviceStore } from "@/core";
import { getNativePlugin, subscribeToPhone } from "@/core/native";
import { UpdateContext, type UpdateContextValue, UpdateGateSignalContext } from "./contexts";
import type { UpdateConfig } from "./manifest";
import { UpdateOverlay } from "./UpdateOverlay";
import { createUpdateCheck } from "./updateCheck";
import { createUpdateGate } from "./updateGate";

const { VITE_APP_PACKAGE_NAME, VITE_UPDATE_ORIGIN } = import.meta.env;

const UPDATE_CONFIG: UpdateConfig = {
  appId: VITE_APP_PACKAGE_NAME ?? "",
  baseUrl: `${VITE_UPDATE_ORIGIN ?? ""}/updates/aphasia/android/`,
};

function createDeviceGate() {
  const now = Date.now;
  // A function, so the plugin is looked up at each use and not when the gate is built.
  const app = () => getNativePlugin("App");
  return createUpdateGate({
    ...createUpdateCheck({
      ...{ config: UPDATE_CONFIG, store: getDeviceStore, app, now },
      http: () => getNativePlugin("NativeHttp"),
    }),
    updater: () => getNativePlugin("NativeAppUpdater"),
    exitApp: async () => app().exitApp(),
    now,
  });
}

/** The update gate of the Android application, where alone there is something to update. */
export function PhoneUpdateGate({ children }: { children: ReactNode }) {
  // The function itself is passed, so later renders keep the first gate and don't build another.
  const [gate] = useState(createDeviceGate);
  const view = useSyncExternalStore(gate.subscribe, gate.getView);
  const { isAvailable: available, installed, isBlocking, isOverlayShown } = view;

  useEffect(() => {
    void gate.runUpdateCheck();
    // The check is repeated each time the application comes back to the foreground, since it may
    // have stayed in the background for long.
    const stopListening = subscribeToPhone(() =>
      getNativePlugin("App").addListener("appStateChange", ({ isActive }) => {
        if (isActive) void gate.runUpdateCheck();
      }),
    );
    return () => {
      gate.stop();
      stopListening();
    };
  }, [gate]);

  // The view also changes with every step of a download; the memo keeps those changes from
  // rendering the readers of this context again.
  const update = useMemo<UpdateContextValue>(
    () => ({ available, version: installed.name, open: gate.open }),
    [gate, available, installed.name],
  );

  if (view.isFirstCheckPending) return <CheckingVersion />;
  // A blocking update takes the children out of the tree, so their component state is lost. A
  // dialog that can be closed leaves them mounted but inert, and a practice goes on where it
  // stood.
  return (
    <UpdateGateSignalContext value={gate.setDashboardShown}>
      <UpdateContext value={update}>
        {!isBlocking && (
          <div data-app-business-mounted inert={isOverlayShown} className="contents">
            {children}
          </div>
        )}
        {isOverlayShown && <UpdateOverlay gate={gate} view={view} />}
      </UpdateContext>
    </UpdateGateSignalContext>
  );
}

const CheckingVersion = () => (
  <main role="status" className="grid min-h-dvh place-items-center p-6 text-center">
    正在检查应用版本…
  </main>
);
