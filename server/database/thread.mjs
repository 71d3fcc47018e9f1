// The database's own thread. What it runs is TypeScript; its packages are loaded before the loader for that one, which
// would read through all of them and double the time of a start.
import "./package.mjs";
import { register } from "tsx/esm/api";

register();
await import("./serve.ts");
