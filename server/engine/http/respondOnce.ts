import { hash } from "node:crypto";
import type { OpenCall } from "../call.ts";

/** Maximum number of cached characters, for all companies. */
const maxLength = 2 ** 25;
/**
 * Memory that an entry needs in addition to its response, in bytes. It counts, too, because anybody can send millions of requests with
 * short responses.
 */
const entrySize = 500;

const responses = new Map<string, { text: Promise<string | undefined>; length: number }>();
let totalLength = 0;

function forget(key: string): void {
  totalLength -= responses.get(key)?.length ?? 0;
  responses.delete(key);
}

/**
 * Returns the original response to a repeated request. Pages send an idempotency key, and repeat a request with the same key after a lost
 * response. This also works while the first request is running. Only POST requests need this, because repeating others has no further
 * effect.
 */
export function respondOnce({ request, tenant }: OpenCall, sender: string, respond: () => Promise<string | undefined>) {
  const idempotencyKey = request.headers["idempotency-key"];
  if (request.method !== "POST" || !idempotencyKey) return respond();
  // Hashed, because a key or a URL can be as long as all headers together.
  const key = hash("sha256", JSON.stringify([tenant.id, sender, request.url, idempotencyKey]), "base64url");
  const previous = responses.get(key);
  if (previous) return previous.text;
  const entry = { text: respond(), length: 0 };
  responses.set(key, entry);
  entry.text.then(
    (text) => {
      // Streamed responses cannot be repeated.
      if (text === undefined) return forget(key);
      if (responses.get(key) !== entry) return;
      entry.length = text.length + entrySize;
      totalLength += entry.length;
      while (totalLength > maxLength) forget(responses.keys().next().value!);
    },
    () => forget(key),
  );
  return entry.text;
}
