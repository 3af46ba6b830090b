import { hash } from "node:crypto";
import type { OpenCall } from "../call.ts";

/** Maximum number of cached characters, for all companies. */
const most = 2 ** 25;
/**
 * Memory in bytes of an entry besides its response. Anybody can send request ids, so millions of short responses must not exhaust the
 * memory.
 */
const entrySize = 500;

const kept = new Map<string, { text: Promise<string | undefined>; length: number }>();
let length = 0;

function forget(key: string): void {
  length -= kept.get(key)?.length ?? 0;
  kept.delete(key);
}

/**
 * Returns the original response to a repeated request. Pages send an idempotency key, and repeat a request with the same key after a lost
 * response. This also works while the first request is running. Updates do not need this, because repeating them has no further effect.
 */
export function respondOnce({ request, tenant }: OpenCall, sender: string, answer: () => Promise<string | undefined>) {
  const mark = request.headers["idempotency-key"];
  if (request.method !== "POST" || !mark) return answer();
  // an id or an address can be as long as all headers together
  const key = hash("sha256", JSON.stringify([tenant.id, sender, request.url, mark]), "base64url");
  const known = kept.get(key);
  if (known) return known.text;
  const entry = { text: answer(), length: 0 };
  kept.set(key, entry);
  entry.text.then(
    (text) => {
      // Streamed responses cannot be repeated.
      if (text === undefined) return forget(key);
      if (kept.get(key) !== entry) return;
      length += entry.length = text.length + entrySize;
      while (length > most) forget(kept.keys().next().value!);
    },
    () => forget(key),
  );
  return entry.text;
}
