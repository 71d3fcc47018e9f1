import "./app/app.css";
import { lazy, Suspense } from "react";
import { createRoot } from "react-dom/client";
import { AppUnavailable } from "./app/AppUnavailable";
import { applyPageLanguage } from "./core/language/preference";
import { PrivacyGate, UpdateGate } from "./platform/gates";

const App = lazy(() =>
  import("./app/App").catch((error) => {
    console.error("[App] The application could not be loaded:", error);
    return { default: AppUnavailable };
  }),
);

const root = document.getElementById("root");
if (!root) throw new Error("Could not find root element to mount to");

applyPageLanguage();
createRoot(root).render(
  <PrivacyGate>
    <UpdateGate>
      <Suspense fallback={<main className="grid min-h-screen place-items-center">正在加载应用…</main>}>
        <App />
      </Suspense>
    </UpdateGate>
  </PrivacyGate>,
);
