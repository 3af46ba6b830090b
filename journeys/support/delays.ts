import { hash } from "node:crypto";
import { createServer, request as sendRequest, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import { pipeline } from "node:stream";
import { setTimeout as wait } from "node:timers/promises";

/** Maximum delay of a response in milliseconds. */
const maxDelay = 1500;

/**
 * Proxy that delays responses and events like a slow connection. Delays depend on the seed, the request and its count, so that they are
 * reproducible.
 */
export async function delayResponses(serviceUrl: string, seed: number) {
  const requestCounts = new Map<string, number>();
  function delay({ method, url }: IncomingMessage) {
    // Ids and tokens differ between runs.
    const requestKey = `${method} ${url!.replace(/\?.*|[\w-]{36,}/g, "")}`;
    const previousCount = requestCounts.get(requestKey) ?? 0;
    requestCounts.set(requestKey, previousCount + 1);
    const fraction = Number.parseInt(hash("sha256", `${seed} ${requestKey} ${previousCount}`).slice(0, 8), 16) / 2 ** 32;
    // Pages consist of many files, most of which must load quickly.
    return wait(maxDelay * (requestKey.includes(" /api/") ? fraction : fraction ** 4));
  }

  const server = createServer((request, response) => {
    const { method, headers, url } = request;
    const serviceRequest = sendRequest(serviceUrl + url, { method, headers, agent: false }, async (serviceResponse) => {
      await delay(request);
      response.writeHead(serviceResponse.statusCode!, serviceResponse.headers).flushHeaders();
      const isStream = serviceResponse.headers["content-type"]?.startsWith("text/event-stream");
      const delayChunks = async function* (chunks: AsyncIterable<Buffer>) {
        for await (const chunk of chunks) {
          if (isStream) await delay(request);
          yield chunk;
        }
      };
      // The client may have disconnected.
      pipeline(serviceResponse, delayChunks, response, () => {});
    });
    serviceRequest.on("error", () => response.destroy());
    response.on("close", () => serviceRequest.destroy());
    request.pipe(serviceRequest);
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close() {
      server.close();
      server.closeAllConnections();
    },
  };
}
