/*
 * Mounts a single button whose handler calls the Supabase client, which puts both React and that
 * client into the bundle.
 */
import { createClient } from "@supabase/supabase-js";
import { createRoot } from "react-dom/client";

const client = createClient(window.location.origin, "public-key");

function Start() {
  return (
    <button type="button" onClick={() => void client.auth.getSession()}>
      开始
    </button>
  );
}

createRoot(document.getElementById("root")!).render(<Start />);
