import { hash } from "node:crypto";
import type { OpenCall } from "../call.ts";

/** So many characters of answers are kept, of all companies together. */
const most = 2 ** 25;
/** What an entry takes besides its answer. Anybody may send marks, and millions of short answers would take all memory. */
const entrySize = 500;

const kept = new Map<string, { text: Promise<string | undefined>; length: number }>();
let length = 0;

function forget(key: string): void {
  length -= kept.get(key)?.length ?? 0;
  kept.delete(key);
}

/**
 * Pages mark what they send, and send it again with the same mark when its answer was lost. They get the answer that was
 * lost, also while it is still worked out, and nothing is done twice. A change needs no such care: done again it says what
 * there is by now.
 */
export function respondOnce({ request, tenant }: OpenCall, sender: string, answer: () => Promise<string | undefined>) {
  const mark = request.headers["idempotency-key"];
  if (request.method !== "POST" || !mark) return answer();
  // a mark or an address may be as long as all headers together
  const key = hash("sha256", JSON.stringify([tenant.id, sender, request.url, mark]), "base64url");
  const known = kept.get(key);
  if (known) return known.text;
  const entry = { text: answer(), length: 0 };
  kept.set(key, entry);
  entry.text.then(
    (text) => {
      // an answer that went out by itself cannot go out again
      if (text === undefined) return forget(key);
      if (kept.get(key) !== entry) return;
      length += entry.length = text.length + entrySize;
      while (length > most) forget(kept.keys().next().value!);
    },
    () => forget(key),
  );
  return entry.text;
}
