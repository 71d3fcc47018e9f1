import { STYLE_ID } from "./names";
import chrome from "./styles/chrome.css?inline";
import pages from "./styles/pages.css?inline";
import phone from "./styles/phone.css?inline";
import variants from "./styles/variants.css?inline";

/** Puts the phone layout's style sheet into the page, once. Of two rules for the same thing the later one wins. */
export function createStyle(): void {
  if (document.getElementById(STYLE_ID)) return;
  const style = document.createElement("style");
  style.id = STYLE_ID;
  style.textContent = chrome + phone + pages + variants;
  document.head.append(style);
}
