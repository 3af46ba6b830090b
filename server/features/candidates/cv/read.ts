import { Worker } from "node:worker_threads";
import type { CvText } from "./text.ts";

const patience = 20_000;

/**
 * Reads a document apart from the service: one that was made to take all memory or time ends its reader, and nobody
 * else waits for it.
 */
export async function readDocument(path: string): Promise<CvText> {
  const worker = new Worker(new URL("./worker.ts", import.meta.url), {
    workerData: path,
    resourceLimits: { maxOldGenerationSizeMb: 256 },
    stdout: true,
    stderr: true,
  });
  const timer = setTimeout(() => void worker.terminate(), patience);
  try {
    return await new Promise<CvText>((done, failed) => {
      worker.once("message", done);
      worker.once("error", failed);
      worker.once("exit", () => failed(new Error("The document could not be read in time")));
    });
  } finally {
    clearTimeout(timer);
    void worker.terminate();
  }
}
