/** Records are numbered only when there are several. */
export const numberTitle = (title: string, index: number, count: number): string =>
  count > 1 ? `${title} #${index + 1}` : title;

/** "2026/1/5"; empty for a date that nobody knows. */
export function formatDay(date: string | undefined): string {
  const day = new Date(date ?? "");
  return Number.isNaN(day.getTime()) ? "" : day.toLocaleDateString("zh-CN");
}
