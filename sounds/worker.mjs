// Records in a thread of its own; the rest is TypeScript.
import { register } from "tsx/esm/api";

register();
await import("./worker.ts");
