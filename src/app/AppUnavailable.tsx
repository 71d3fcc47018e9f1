import { Button } from "@/core/ui";
import { shellText } from "./shellTexts";

/** Stands in for the application when it can't be loaded, for instance on a lost connection. */
export function AppUnavailable({ reason = "appFailed" }: { reason?: "appFailed" | "appTooNew" }) {
  return (
    <main
      role="alert"
      className="grid min-h-screen place-content-center justify-items-center gap-5 p-6 text-center"
    >
      <p>{shellText(reason)}</p>
      <Button onClick={() => window.location.reload()}>{shellText("reload")}</Button>
    </main>
  );
}
