import { hash } from "node:crypto";
import { request as sendRequest, type IncomingMessage } from "node:http";
import { pipeline } from "node:stream";
import { setTimeout as wait } from "node:timers/promises";
import { startProxy } from "./startProxy.ts";

/** Maximum delay of a response in milliseconds. */
const maxDelay = 1500;

/**
 * Starts a proxy that delays responses and events like a slow connection. The same seed leads to the same delays: each depends on the
 * request, and on how often it was sent before.
 */
export function delayResponses(serviceUrl: string, seed: number) {
  const requestCounts = new Map<string, number>();
  function delay({ method, url }: IncomingMessage) {
    // Without the query, and without ids and tokens in the path, which differ between runs.
    const requestKey = `${method} ${url!.replace(/\?.*|[\w-]{36,}/g, "")}`;
    const previousCount = requestCounts.get(requestKey) ?? 0;
    requestCounts.set(requestKey, previousCount + 1);
    // A number from 0 to 1, from the first 32 bits of the hash.
    const fraction = Number.parseInt(hash("sha256", `${seed} ${requestKey} ${previousCount}`).slice(0, 8), 16) / 2 ** 32;
    // A page consists of many files, so most of them are only delayed a little.
    return wait(maxDelay * (requestKey.includes(" /api/") ? fraction : fraction ** 4));
  }

  return startProxy((request, response) => {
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
      // Errors are ignored, because the client may have disconnected.
      pipeline(serviceResponse, delayChunks, response, () => {});
    });
    serviceRequest.on("error", () => response.destroy());
    response.on("close", () => serviceRequest.destroy());
    request.pipe(serviceRequest);
  });
}
