import { serialize } from "node:v8";
import { Worker } from "node:worker_threads";

// The main thread only monitors the worker thread, and can end the process.

const maxMemory = Number(process.argv[2]);
const maxOutcomeSize = 4 * 2 ** 20;
const exit = () => process.kill(process.pid, "SIGKILL");

/** Checks the memory only while work is running. */
let memoryTimer: NodeJS.Timeout | undefined;

process.once("disconnect", exit);

const worker = new Worker(new URL("./work.ts", import.meta.url));
worker.once("error", exit);
worker.once("exit", exit);
worker.on("message", (outcome) => {
  if (serialize(outcome).byteLength > maxOutcomeSize) return exit();
  clearInterval(memoryTimer);
  process.send!(outcome);
});
function checkMemory() {
  if (process.memoryUsage.rss() > maxMemory) exit();
}
process.on("message", (task) => {
  memoryTimer = setInterval(checkMemory, 10);
  worker.postMessage(task);
});
