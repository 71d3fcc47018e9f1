import { useEffect, useMemo } from "react";

const SHOWN = "assessment-print-report";
const PRINTING = "assessment-printing";

/** Gives the page the report's title while it is printed, whoever asked for it: a button, or the browser's own menu. */
export function useReportPrinting(printTitle: string): { print: () => void } {
  const printing = useMemo(() => createPrinting(printTitle), [printTitle]);
  useEffect(() => {
    const { begin, end } = printing;
    document.body.classList.add(SHOWN);
    window.addEventListener("beforeprint", begin);
    window.addEventListener("afterprint", end);
    return () => {
      window.removeEventListener("beforeprint", begin);
      window.removeEventListener("afterprint", end);
      document.body.classList.remove(SHOWN);
      end();
    };
  }, [printing]);
  return printing;
}

function createPrinting(printTitle: string) {
  /** The page's own title, while the report's stands in its place. */
  let pageTitle: string | undefined;
  const begin = () => {
    pageTitle ??= document.title;
    document.title = printTitle;
    document.body.classList.add(PRINTING);
  };
  const end = () => {
    if (pageTitle !== undefined) document.title = pageTitle;
    pageTitle = undefined;
    document.body.classList.remove(PRINTING);
  };
  // Some web views print without announcing it, so the button doesn't rely on "beforeprint".
  const print = () => {
    begin();
    window.print();
  };
  return { begin, end, print };
}
