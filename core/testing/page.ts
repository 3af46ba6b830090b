import { vi } from "vitest";
import { addHttpInterceptors, removeHttpInterceptors } from "../requests/http.ts";
import type { HttpHooks } from "../requests/HttpClient.ts";

/** Replaces the browser's URL and local storage, for code that reads them. */
export function stubBrowser(url: string) {
  const items = new Map<string, string>();
  vi.stubGlobal("location", new URL(url));
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, value: string) => void items.set(key, value),
    removeItem: (key: string) => void items.delete(key),
  });
  return {
    saved: () => JSON.parse(items.get("state") ?? "{}") as Record<string, Record<string, unknown>>,
    persist: (state: unknown) => void items.set("state", JSON.stringify(state)),
  };
}

let authHooks: HttpHooks | undefined;

/** Sends all further requests with the session of a signed-in user. */
export function signAs({ headers: { Authorization = "" } }: { headers: Record<string, string> }) {
  if (authHooks) removeHttpInterceptors(authHooks);
  authHooks = addHttpInterceptors({
    request(request) {
      request.headers.set("Authorization", Authorization);
      return request;
    },
  });
}
