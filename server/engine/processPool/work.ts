// Thread that runs the tasks of a separate process, while the process's main thread monitors it (`guard.ts`).
import { parentPort } from "node:worker_threads";
import { runTask, type Outcome, type Task } from "../processPool.ts";

const postOutcome = (outcome: Outcome) => parentPort!.postMessage(outcome);

parentPort!.on("message", async (task: Task) => {
  try {
    postOutcome({ output: await runTask(task) });
  } catch (error) {
    postOutcome({ error });
  }
});
