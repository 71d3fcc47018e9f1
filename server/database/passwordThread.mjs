// Plain JavaScript, so that the thread starts at once. It answers in the form that ../thread.ts reads.
import { parentPort } from "node:worker_threads";
import bcrypt from "bcryptjs";

parentPort.on("message", async ({ id, name, args }) => {
  try {
    parentPort.postMessage({ id, result: await bcrypt[name](...args) });
  } catch (error) {
    parentPort.postMessage({ id, error: { message: error.message } });
  }
});
