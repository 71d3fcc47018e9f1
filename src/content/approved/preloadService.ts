import { resolveAssetUrl } from "@/core";

/** Settles once the file at the address can be shown or played. */
type LoadAsset = (address: string) => Promise<unknown>;

const loadImage: LoadAsset = (address) =>
  new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = resolve;
    image.onerror = reject;
    image.src = address;
  });

const loadAudio: LoadAsset = async (address) => {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`${address} answers ${response.status}`);
  // It is in the browser's own store only once it has come whole.
  await response.arrayBuffer();
};

type PictureItem = { img?: unknown; image?: unknown; imageUrl?: unknown };

/** Starts loading pictures and sounds ahead of use; nobody waits for them. */
export function createPreloadService(loaders = { image: loadImage, audio: loadAudio }) {
  const loadedAssets = new Set<string>();

  function preload(kind: keyof typeof loaders, paths: readonly (string | undefined)[]): void {
    for (const path of paths) {
      if (!path || loadedAssets.has(path)) continue;
      loaders[kind](resolveAssetUrl(path)).then(
        () => loadedAssets.add(path),
        () => console.warn(`[PreloadService] Failed to preload ${kind}: ${path}`),
      );
    }
  }

  const preloadImages = (paths: readonly (string | undefined)[]) => preload("image", paths);
  return {
    preloadImages,
    preloadAudios: (paths: readonly (string | undefined)[]) => preload("audio", paths),
    /** The picture of every item that names one, whatever its bank calls the field. */
    preloadTrainingAssets(items: readonly PictureItem[]): void {
      preloadImages(
        items.map(({ img, image, imageUrl }) => {
          const picture = img || image || imageUrl;
          return typeof picture === "string" ? picture : undefined;
        }),
      );
    },
  };
}

export const preloadService = createPreloadService();
