/*
 * Runs the data check at the press of a button and shows its report as a log. The check receives
 * the state setter itself, so what it passes there is drawn directly, and the closing button
 * removes the panel by clearing the lines.
 */
import { TriangleAlert, X } from "lucide-react";
import { useState } from "react";
import { useLanguage } from "@/core";
import { Button, classes, IconButton } from "@/core/ui";
import { centerText } from "../centerTexts";
import { DIVIDER } from "./backendSteps";
import { runDataSyncCheck } from "./runDataSyncCheck";

/** For administrators: does what is done on this device reach the backend? */
export function DataSyncCheck() {
  const { strings } = useLanguage();
  // Undefined means no panel. An empty array is truthy and would open the panel without lines.
  const [lines, setLines] = useState<readonly string[]>();
  const [isRunning, setRunning] = useState(false);
  const run = async () => {
    setRunning(true);
    await runDataSyncCheck(setLines);
    setRunning(false);
  };
  // Lines are drawn by their content: one equal to `DIVIDER` becomes a rule, and one that begins
  // with [结论] or [建议] is set in bold. The index serves as key because equal lines may occur more
  // than once.
  return (
    <>
      <Button look="quiet" size="compact" icon={TriangleAlert} busy={isRunning} onClick={run}>
        {centerText("syncCheck")}
      </Button>
      {lines && (
        <section
          lang="zh-CN"
          aria-label={centerText("syncCheck")}
          aria-busy={isRunning}
          className="relative rounded-control bg-ink p-4 pr-16 text-note text-paper"
        >
          <IconButton
            icon={X}
            label={strings.close}
            onClick={() => setLines(undefined)}
            className="absolute top-1 right-1 text-paper hover:text-brand"
          />
          <div role="log" className="wrap-anywhere whitespace-pre-wrap">
            {lines.map((line, index) =>
              line === DIVIDER ? (
                <hr key={index} className="my-2 border-edge" />
              ) : (
                <p
                  key={index}
                  className={classes(/^\[(结论|建议)\]/.test(line) && "font-bold text-almost-mark")}
                >
                  {line}
                </p>
              ),
            )}
          </div>
        </section>
      )}
    </>
  );
}
