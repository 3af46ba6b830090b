import { serialize } from "node:v8";
import { Worker } from "node:worker_threads";

// The first thread of a process for heavy work only keeps watch. Whatever the other one does, this one can end both.

const mostMemory = Number(process.argv[2]);
const mostAnswered = 4 * 2 ** 20;
const end = () => process.kill(process.pid, "SIGKILL");

process.once("disconnect", end);
setInterval(() => process.memoryUsage.rss() > mostMemory && end(), 10);

const worker = new Worker(new URL("./work.ts", import.meta.url));
worker.once("error", end);
worker.once("exit", end);
worker.on("message", (outcome) => (serialize(outcome).byteLength > mostAnswered ? end() : process.send!(outcome)));
process.on("message", (task) => worker.postMessage(task));
