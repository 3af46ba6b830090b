import { vi } from "vitest";
import { addHttpInterceptors, removeHttpInterceptors } from "../requests/http.ts";
import type { HttpHooks } from "../requests/HttpClient.ts";

/** What the core needs of a browser's page, for tests that run beside a real service. */
export function openPage(url: string) {
  const kept = new Map<string, string>();
  vi.stubGlobal("location", new URL(url));
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => void kept.set(key, value),
    removeItem: (key: string) => void kept.delete(key),
  });
  return {
    saved: () => JSON.parse(kept.get("state") ?? "{}") as Record<string, Record<string, unknown>>,
    keep: (state: unknown) => void kept.set("state", JSON.stringify(state)),
  };
}

let signing: HttpHooks | undefined;

/** Sends what the page asks from now on in the name of somebody who has signed in. */
export function signAs({ headers: { Authorization = "" } }: { headers: Record<string, string> }) {
  if (signing) removeHttpInterceptors(signing);
  signing = addHttpInterceptors({
    request(request) {
      request.headers.set("Authorization", Authorization);
      return request;
    },
  });
}
