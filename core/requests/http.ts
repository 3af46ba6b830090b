import { afterPaint } from "../afterPaint.ts";
import { takePrefetched } from "./early.ts";
import {
  addressOfRequest,
  toHttpResponse,
  fetchRequest,
  HttpClient,
  readResponse,
  type HttpHooks,
  type HttpRequest,
} from "./HttpClient.ts";

async function answer(request: HttpRequest) {
  const early = request.method === "get" && (await takePrefetched(addressOfRequest(request), request.headers.get("Authorization")));
  return readResponse(early || (await fetchRequest(request)), request);
}

const unanswered = new Set<Promise<unknown>>();

/** HTTP client of all features. */
export const httpClient = new HttpClient((request) => {
  const reply = answer(request);
  unanswered.add(reply);
  const end = () => void unanswered.delete(reply);
  reply.then(end, end);
  return reply;
});

/** Waits until all requests of the current page have responses, including those sent by its first render. */
export async function untilAnswered() {
  await afterPaint();
  while (unanswered.size) {
    await Promise.allSettled(unanswered);
    await afterPaint();
  }
}

/** HTTP client that opens the event stream. The body is a stream, and every status resolves. */
export const streamClient = new HttpClient(
  async (request) => {
    const answer = await fetchRequest(request);
    return toHttpResponse(answer, request, answer.body);
  },
  () => false,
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
