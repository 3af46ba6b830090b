import { afterPaint } from "../afterPaint.ts";
import { takePrefetched } from "./prefetch.ts";
import { requestUrl, toHttpResponse, fetchRequest, HttpClient, readResponse, type HttpHooks, type HttpRequest } from "./HttpClient.ts";

async function respond(request: HttpRequest) {
  const prefetched = request.method === "get" && (await takePrefetched(requestUrl(request), request.headers.get("Authorization")));
  return readResponse(prefetched || (await fetchRequest(request)), request);
}

const pendingRequests = new Set<Promise<unknown>>();

/** HTTP client of all features. */
export const httpClient = new HttpClient((request) => {
  const response = respond(request);
  pendingRequests.add(response);
  const removePending = () => void pendingRequests.delete(response);
  response.then(removePending, removePending);
  return response;
});

/** Waits until all requests of the current page have responses, including those sent by its first render. */
export async function waitForResponses() {
  await afterPaint();
  while (pendingRequests.size) {
    await Promise.allSettled(pendingRequests);
    await afterPaint();
  }
}

/** HTTP client that opens the event stream. The body is a stream, and every status resolves. */
export const streamClient = new HttpClient(
  async (request) => {
    const response = await fetchRequest(request);
    return toHttpResponse(response, request, response.body);
  },
  /* isErrorStatus */ () => false,
);

const clients = [httpClient, streamClient];

/** Adds interceptors for requests and responses, until the returned hooks are removed. */
export function addHttpInterceptors(hooks: HttpHooks): HttpHooks {
  for (const client of clients) client.hooks.add(hooks);
  return hooks;
}

export function removeHttpInterceptors(hooks: HttpHooks) {
  for (const client of clients) client.hooks.delete(hooks);
}
