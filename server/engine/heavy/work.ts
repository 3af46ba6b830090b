/*
 * Performs each task posted to this thread and posts back its answer or error.
 */
import { parentPort } from "node:worker_threads";
import { perform, type Outcome, type Task } from "../heavy.ts";

const tell = (outcome: Outcome) => parentPort!.postMessage(outcome);

parentPort!.on("message", async (task: Task) => {
  try {
    tell({ answer: await perform(task) });
  } catch (error) {
    // Uncaught, the error would end the whole process instead of reaching the caller.
    tell({ error });
  }
});
