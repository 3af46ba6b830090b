/** The build's files carry their hash in the name; what is kept of an older build would only take room. */
export function isFresh(answer: { headers: { get(name: string): string | null } }, builtAt: number) {
  return Date.parse(answer.headers.get("date") ?? "") > builtAt;
}

/**
 * What the browser still had comes with the date of long ago. It is as good as new: the build names it still. That holds on a device
 * whose clock is late, too, or it would throw away at each request what it has just stored.
 */
export function datedNow({ body, status, statusText, headers }: Response, builtAt: number): Response {
  const dated = new Headers(headers);
  dated.set("date", new Date(Math.max(Date.now(), builtAt + 1000)).toUTCString());
  return new Response(body, { status, statusText, headers: dated });
}

const isPrecache = (name: string) => name.includes("-precache-");

/** Deletes the cache that answers a request with something older than the build. */
export async function purgeFor(request: Request, storage: CacheStorage, builtAt: number) {
  for (const name of await storage.keys()) {
    const answer = await (await storage.open(name)).match(request);
    if (!answer) continue;
    if (!isPrecache(name) && !isFresh(answer, builtAt)) await storage.delete(name);
    return;
  }
}

/** Deletes every cache that holds anything older than the build. */
export async function purgeAll(storage: CacheStorage, builtAt: number) {
  for (const name of await storage.keys()) {
    if (isPrecache(name)) continue;
    const cache = await storage.open(name);
    for (const request of await cache.keys()) {
      const answer = await cache.match(request);
      if (!answer || isFresh(answer, builtAt)) continue;
      await storage.delete(name);
      break;
    }
  }
}
