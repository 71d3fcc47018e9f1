/** The page's own language attribute follows the interface language; shared parts read it for their few words. */
export function inPageScript(simplified: string, traditional: string): string {
  return globalThis.document?.documentElement.lang === "zh-HK" ? traditional : simplified;
}
