import type { IncomingMessage } from "node:http";
import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";

const step = 4 * 2 ** 20;
let collect: ((options: { type: "minor" }) => void) | undefined;

function findCollector() {
  setFlagsFromString("--expose-gc");
  return runInNewContext("gc") as typeof collect;
}

/** Pieces of a body that were dealt with lie about until there are some 30 MB of them. A long one has them cleared away as it comes. */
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
