import { takeEarlyAnswer } from "./early.ts";
import { addressOfRequest, asReply, fetchRequest, HttpClient, readReply, type HttpHooks } from "./HttpClient.ts";

/** Every request of the features goes through this one. */
export const httpClient = new HttpClient(async (request) => {
  const early = request.method === "get" && (await takeEarlyAnswer(addressOfRequest(request), request.headers.get("Authorization")));
  return readReply(early || (await fetchRequest(request)), request);
});

/** Only opens the event stream: the body arrives as a stream, and every status counts as a reply. */
export const streamClient = new HttpClient(
  async (request) => {
    const answer = await fetchRequest(request);
    return asReply(answer, request, answer.body);
  },
  () => false,
);

const clients = [httpClient, streamClient];

/** Adds to what every request says, and hears of every reply, until the returned hooks are removed. */
export function addHttpInterceptors(hooks: HttpHooks): HttpHooks {
  for (const client of clients) client.hooks.add(hooks);
  return hooks;
}

export function removeHttpInterceptors(hooks: HttpHooks) {
  for (const client of clients) client.hooks.delete(hooks);
}
