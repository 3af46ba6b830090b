/** Checks whether a response was cached since the current build. Earlier ones may be files that no page loads any more. @internal */
export function isFresh(response: { headers: { get(name: string): string | null } }, builtAt: number) {
  return Date.parse(response.headers.get("date") ?? "") > builtAt;
}

/**
 * Replaces the date of a response before it is cached, because the browser's own cache returns the original one. The date is always later
 * than the build, even if the device's clock is slow.
 */
export function withCurrentDate({ body, status, statusText, headers }: Response, builtAt: number): Response {
  const updatedHeaders = new Headers(headers);
  updatedHeaders.set("date", new Date(Math.max(Date.now(), builtAt + 1000)).toUTCString());
  return new Response(body, { status, statusText, headers: updatedHeaders });
}

/** Precaches are never purged here, because the library that creates them deletes their outdated files. */
const isPrecache = (name: string) => name.includes("-precache-");

/** Deletes the cache that would answer a request, if its response is outdated. */
export async function purgeFor(request: Request, storage: CacheStorage, builtAt: number) {
  for (const name of await storage.keys()) {
    const cached = await (await storage.open(name)).match(request);
    if (!cached) continue;
    if (!isPrecache(name) && !isFresh(cached, builtAt)) await storage.delete(name);
    return;
  }
}

/** Deletes all caches that contain outdated responses. */
export async function purgeAll(storage: CacheStorage, builtAt: number) {
  for (const name of await storage.keys()) {
    if (isPrecache(name)) continue;
    const cache = await storage.open(name);
    for (const request of await cache.keys()) {
      const cached = await cache.match(request);
      if (!cached || isFresh(cached, builtAt)) continue;
      await storage.delete(name);
      break;
    }
  }
}
