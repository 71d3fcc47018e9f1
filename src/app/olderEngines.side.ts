/**
 * Stands in the page's head, before all modules. It gives older engines what they lack and the application or one of
 * its libraries calls, and nothing else: every visitor loads it. No build rewrites its words, so they are old ones.
 */
import { provide } from "@/core/olderArrays.side";

/** An engine that can't read the application's files says so nowhere but here. */
function sayTooOld() {
  const loading = document.getElementById("loading");
  const tooOld = document.getElementById("too-old");
  // Once the application has come, both are gone.
  if (!loading || !tooOld) return;
  loading.hidden = true;
  tooOld.hidden = false;
}
if (!("noModule" in HTMLScriptElement.prototype)) document.addEventListener("DOMContentLoaded", sayTooOld);
window.addEventListener("error", ({ message }) => {
  if (/SyntaxError/.test(message)) sayTooOld();
});

provide(Object, {
  hasOwn: (owner: object, name: string) => Object.getOwnPropertyDescriptor(owner, name) !== undefined,
});

provide(AbortSignal, {
  timeout(ms: number) {
    const patience = new AbortController();
    setTimeout(() => patience.abort(), ms);
    return patience.signal;
  },
});

// An engine without dialogs takes each for some unknown element in the midst of the page.
if (!("HTMLDialogElement" in window)) {
  provide(HTMLUnknownElement.prototype, {
    showModal(this: HTMLElement) {
      const cover = document.createElement("div");
      cover.style.cssText = "position:fixed;inset:0;z-index:2000;background:#1f2a287a";
      this.before(cover);
      this.style.cssText = "position:fixed;inset:0;z-index:2000;height:fit-content";
      this.setAttribute("role", "dialog");
      this.setAttribute("open", "");
    },
    close(this: HTMLElement) {
      this.previousSibling!.remove();
      this.removeAttribute("open");
    },
  });
}
