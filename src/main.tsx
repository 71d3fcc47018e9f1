import "./app/app.css";
import { createRoot } from "react-dom/client";
import { AppLoader, loadApp } from "./app/AppLoader";
import { isNativeShell } from "./app/nativeShell";
import { applyPageLanguage } from "./core/locale/preference";
import { PrivacyGate, UpdateGate } from "./platform/gates";

const root = document.getElementById("root");
if (!root) throw new Error("Could not find root element to mount to");

const show = () =>
  createRoot(root).render(
    <PrivacyGate>
      <UpdateGate>
        <AppLoader />
      </UpdateGate>
    </PrivacyGate>,
  );

applyPageLanguage();
// Browsers have no gates: there the page's own loading text stays until the application can follow it.
if (isNativeShell()) show();
else void loadApp().then(show);
