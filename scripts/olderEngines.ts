import type { UserConfig } from "vite";

/**
 * Old people get their children's old phones. What such an engine doesn't know it throws away, and all that stands in
 * it: every layer of styles, every size that minds the browser's bars. So the build says the same in words it knows.
 */
export const FOR_OLDER_ENGINES = {
  build: {
    // Given the engines' names, the build would also write anew what they do know, and the first screen come later.
    target: "es2022",
    cssTarget: ["chrome90", "safari15"],
  },
  css: {
    postcss: {
      plugins: [
        {
          postcssPlugin: "for-older-engines",
          Once(root) {
            root.walkRules((rule) => {
              if (winsOverLayers(rule.parent)) rule.selectors = rule.selectors.map(outweigh);
            });
            root.walkAtRules("layer", (layer) => {
              layer.replaceWith(layer.nodes ?? []);
            });
            root.walkDecls((declaration) => {
              const value = inOldUnits(declaration.value);
              if (value !== declaration.value) declaration.cloneBefore({ value });
            });
          },
        },
      ],
    },
  },
} satisfies UserConfig;

/** A share of the screen as it is at its largest, in place of one of what can be seen, or of a part of the page. */
export const inOldUnits = (value: string): string =>
  value.replace(/(?<=\d)(?:[dsl]v|cq)(?:([hb])|[wi])\b/g, (_unit, isHeight) => (isHeight ? "vh" : "vw"));

type Holder = { type: string; name?: string; parent?: Holder };

/** Rules outside of layers do, however little they weigh. What is inside another rule takes its weight from there. */
function winsOverLayers(holder: Holder | undefined): boolean {
  if (!holder || holder.type === "root") return true;
  return holder.type === "atrule" && !/layer|keyframes/.test(holder.name!) && winsOverLayers(holder.parent);
}

/** The same elements with the weight of an id that none of them has. */
const outweigh = (selector: string) =>
  selector.replace(/::|:(?=before|after)|$/, (end) => `:not(#\\#)${end}`);
