import type { IncomingMessage } from "node:http";
import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";

const step = 4 * 2 ** 20;
let collect: ((options: { type: "minor" }) => void) | undefined;

function findCollector() {
  setFlagsFromString("--expose-gc");
  return runInNewContext("gc") as typeof collect;
}

/** Frees memory while reading a large body. By default, up to 30 MB of processed chunks would accumulate. */
export function tidyWhileReading(request: IncomingMessage): void {
  let lying = 0;
  request.on("data", ({ length }: Buffer) => {
    lying += length;
    if (lying < step) return;
    lying = 0;
    collect ??= findCollector();
    collect?.({ type: "minor" });
  });
}
