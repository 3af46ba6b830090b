import { serialize } from "node:v8";
import { Worker } from "node:worker_threads";

// The main thread only monitors the worker thread, and can end the process.

const mostMemory = Number(process.argv[2]);
const mostAnswered = 4 * 2 ** 20;
const end = () => process.kill(process.pid, "SIGKILL");

/** Checks the memory only while work is running. */
let watch: NodeJS.Timeout | undefined;

process.once("disconnect", end);

const worker = new Worker(new URL("./work.ts", import.meta.url));
worker.once("error", end);
worker.once("exit", end);
worker.on("message", (outcome) => {
  if (serialize(outcome).byteLength > mostAnswered) return end();
  clearInterval(watch);
  process.send!(outcome);
});
process.on("message", (task) => {
  watch = setInterval(() => process.memoryUsage.rss() > mostMemory && end(), 10);
  worker.postMessage(task);
});
