import { hash } from "node:crypto";
import { createServer, request as ask, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import { pipeline } from "node:stream";
import { setTimeout as wait } from "node:timers/promises";

/** Maximum delay of a response in milliseconds. */
const longest = 1500;

/**
 * Proxy that delays responses and events like a slow connection. Delays depend on the seed, the request and its count, so that they are
 * reproducible.
 */
export async function delayAnswers(service: string, seed: number) {
  const asked = new Map<string, number>();
  function delay({ method, url }: IncomingMessage) {
    // Ids and tokens differ between runs.
    const what = `${method} ${url!.replace(/\?.*|[\w-]{36,}/g, "")}`;
    const before = asked.get(what) ?? 0;
    asked.set(what, before + 1);
    const share = Number.parseInt(hash("sha256", `${seed} ${what} ${before}`).slice(0, 8), 16) / 2 ** 32;
    // Pages consist of many files, most of which must load quickly.
    return wait(longest * (what.includes(" /api/") ? share : share ** 4));
  }

  const server = createServer((request, response) => {
    const { method, headers, url } = request;
    const asking = ask(service + url, { method, headers, agent: false }, async (answer) => {
      await delay(request);
      response.writeHead(answer.statusCode!, answer.headers).flushHeaders();
      const isStream = answer.headers["content-type"]?.startsWith("text/event-stream");
      const late = async function* (pieces: AsyncIterable<Buffer>) {
        for await (const piece of pieces) {
          if (isStream) await delay(request);
          yield piece;
        }
      };
      // The client may have disconnected.
      pipeline(answer, late, response, () => {});
    });
    asking.on("error", () => response.destroy());
    response.on("close", () => asking.destroy());
    request.pipe(asking);
  });
  await new Promise<void>((done) => server.listen(0, "127.0.0.1", done));
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close() {
      server.close();
      server.closeAllConnections();
    },
  };
}
