import { createRoot } from "react-dom/client";
import { backendClient } from "@/core/config";

function Start() {
  return (
    <button type="button" onClick={() => void backendClient.auth.getSession()}>
      开始
    </button>
  );
}

createRoot(document.getElementById("root")!).render(<Start />);
