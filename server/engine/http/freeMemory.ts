import type { IncomingMessage } from "node:http";
import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";

/** Number of bytes after which memory is freed. */
const collectionInterval = 4 * 2 ** 20;
let collectGarbage: ((options: { type: "minor" }) => void) | undefined;

function findGarbageCollector() {
  setFlagsFromString("--expose-gc");
  return runInNewContext("gc") as typeof collectGarbage;
}

/** Frees memory while reading a large body. By default, up to 30 MB of processed chunks would accumulate. */
export function freeMemoryWhileReading(request: IncomingMessage): void {
  let uncollected = 0;
  request.on("data", ({ length }: Buffer) => {
    uncollected += length;
    if (uncollected < collectionInterval) return;
    uncollected = 0;
    collectGarbage ??= findGarbageCollector();
    collectGarbage?.({ type: "minor" });
  });
}
