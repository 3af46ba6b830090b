/// <reference lib="webworker" />
// Caches the client's files, so that repeated visits only load what has changed.
// Pages, API requests and the event stream are not intercepted.
import { CacheableResponsePlugin } from "workbox-cacheable-response";
import { clientsClaim } from "workbox-core";
import { ExpirationPlugin } from "workbox-expiration";
import { cleanupOutdatedCaches, precacheAndRoute } from "workbox-precaching";
import { registerRoute } from "workbox-routing";
import { StaleWhileRevalidate } from "workbox-strategies";
import { withCurrentDate, purgeAll, purgeFor } from "./purge.ts";

declare const self: ServiceWorkerGlobalScope;
/** Time of the build in milliseconds. Caches with older responses are purged. */
declare const __BUILT_AT__: number;
declare const __PRECACHE__: { url: string; revision: null }[];

const basePlugins = [
  new CacheableResponsePlugin({ statuses: [200] }),
  { cacheWillUpdate: async ({ response }: { response: Response }) => withCurrentDate(response, __BUILT_AT__) },
];
const expiration = () => new ExpirationPlugin({ maxEntries: 50, maxAgeSeconds: 30 * 24 * 60 * 60 });

self.addEventListener("fetch", ({ request }) => void purgeFor(request, caches, __BUILT_AT__));
clientsClaim();
cleanupOutdatedCaches();
precacheAndRoute(__PRECACHE__, { ignoreURLParametersMatching: [/^utm_/, /^fbclid$/] });

registerRoute(
  ({ request }) => ["font", "style", "script"].includes(request.destination),
  new StaleWhileRevalidate({ cacheName: "assets", plugins: basePlugins }),
);
registerRoute(
  // Excludes stored files, whose access the service checks for each request.
  ({ request, url }) => request.destination === "image" && !url.pathname.includes("/files/view/"),
  new StaleWhileRevalidate({ cacheName: "images", plugins: [...basePlugins, expiration()] }),
);
registerRoute(
  ({ url }) => url.pathname.endsWith(".json"),
  new StaleWhileRevalidate({ cacheName: "json", plugins: [...basePlugins, expiration()] }),
);

self.addEventListener("install", () => void self.skipWaiting());
self.addEventListener("message", ({ data }) => {
  if (data?.type === "SKIP_WAITING") void self.skipWaiting();
});
self.addEventListener("activate", () => void purgeAll(caches, __BUILT_AT__));
