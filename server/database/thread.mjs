// The database's own thread; what it runs is TypeScript.
import { register } from "tsx/esm/api";

register();
await import("./serve.ts");
