import { parentPort, workerData } from "node:worker_threads";
import { textOf } from "./text.ts";

// oxlint-disable-next-line unicorn/require-post-message-target-origin -- threads have none
parentPort!.postMessage(await textOf(workerData as string));
