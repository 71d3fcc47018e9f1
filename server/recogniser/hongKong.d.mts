/**
 * Types, for TypeScript, the synchronous rewriting of simplified Chinese into Hong Kong's
 * characters.
 */
export function asHongKongWrites(text: string): string;
