import { useEffect } from "react";

/** Open faces for devices without one of their own. They come in slices, of which a browser loads what it shows. */
const OPEN_FACES = {
  mandarin: { family: "'LXGW WenKai'", load: () => import("lxgw-wenkai-webfont/lxgwwenkai-bold.css") },
  cantonese: { family: "'LXGW WenKai TC'", load: () => import("@fontsource/lxgw-wenkai-tc/700.css") },
};

/** The regular script, in which people learn to write, as a font family for what is copied and for what is written. */
export function useCopyFace(isCantonese: boolean): string {
  const { family, load } = OPEN_FACES[isCantonese ? "cantonese" : "mandarin"];
  useEffect(() => {
    // Only now, and for this language: no other page waits for thousands of characters.
    load().catch((error) => console.warn("The copybook's face could not be loaded:", error));
  }, [load]);
  return `'KaiTi', 'STKaiti', 'SimKai', '楷体', ${family}, serif`;
}
