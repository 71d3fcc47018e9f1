/*
 * Declares for TypeScript that boardPictures returns a Vite plugin.
 */
import type { Plugin } from "vite";

export function boardPictures(): Plugin;
