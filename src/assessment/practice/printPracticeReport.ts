const PRINTING = "ai-assistant-printing";
const LONGEST_MS = 3000;

/** Opens the system's print dialog with the report alone on the paper. */
export function printPracticeReport(): void {
  const finish = () => document.body.classList.remove(PRINTING);
  document.body.classList.add(PRINTING);
  window.addEventListener("afterprint", finish, { once: true });
  // Some web views never say that they have printed.
  setTimeout(finish, LONGEST_MS);
  window.print();
}
