/** The title of a printed report, which browsers offer as the file's name: who printed it and the assessment's day. */
export function buildReportPrintTitle(name?: string | null, date = new Date()): string {
  const safeName = (name ?? "").replace(/[\\/:*?"<>|\s]/g, "");
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return `${safeName || "用户"}_${day.map((part) => String(part).padStart(2, "0")).join("")}`;
}
