import "./app/app.css";
import { createRoot } from "react-dom/client";
import { AppLoader } from "./app/AppLoader";
import { applyPageLanguage } from "./core/language/preference";
import { PrivacyGate, UpdateGate } from "./platform/gates";

const root = document.getElementById("root");
if (!root) throw new Error("Could not find root element to mount to");

applyPageLanguage();
createRoot(root).render(
  <PrivacyGate>
    <UpdateGate>
      <AppLoader />
    </UpdateGate>
  </PrivacyGate>,
);
