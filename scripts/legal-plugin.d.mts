/*
 * Gives typed code the signature of the plugin, which is plain JavaScript.
 */
import type { Plugin } from "vite";

export function legalPages(): Plugin;
