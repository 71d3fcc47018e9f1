/*
 * Mounts what the address asks for: the pieces when `show` is absent, a screen when its value is a
 * key of `SCREENS`, and otherwise a list of links to choose from. The training language is set
 * before the first render, from the same flag that the samples use for their texts.
 */
import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { LANGUAGE_CHANGED_EVENT, setTrainingLanguage } from "@/core";
import "@/core/ui/pages.css";
import { Pieces } from "./Pieces";
import { SCREENS } from "./Screens";
import { isCantonese } from "./samples";

// Every piece and screen of the shared look with sample data: npx vite --port 5199, then
// /tests/gallery/?show=pieces&lang=zh-HK
setTrainingLanguage(isCantonese ? "cantonese" : "mandarin");
document.documentElement.lang = isCantonese ? "zh-HK" : "zh-CN";
// The samples choose their wording once, while their module loads, so rendering again would leave
// the old texts in place. A reload evaluates them afresh.
window.addEventListener(LANGUAGE_CHANGED_EVENT, () => location.reload());

const show = new URLSearchParams(location.search).get("show") ?? "pieces";

function Gallery() {
  // This name has no entry in `SCREENS`, so it has to be handled before the lookup.
  if (show === "pieces") return <Pieces />;
  const Screen = SCREENS[show];
  if (Screen) return <Screen />;
  return (
    <ul className="p-7">
      {["pieces", ...Object.keys(SCREENS)].map((name) => (
        <li key={name}>
          <a href={`?show=${name}`}>{name}</a>
        </li>
      ))}
    </ul>
  );
}

createRoot(document.getElementById("root")!).render(
  <StrictMode>
    <Gallery />
  </StrictMode>,
);
