// npm start, npm run dev (--dev), npm run db:reset (--reset) and npm run account (--account); the server itself is TypeScript.
import { register } from "tsx/esm/api";

register();
const { main } = await import("../server/main.ts");
await main(process.argv.slice(2));
