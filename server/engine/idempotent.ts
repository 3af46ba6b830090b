import { storeResponse, storedResponse } from "./storedResponses.ts";
import type { OpenCall } from "./call.ts";
import { idFrom } from "./writing.ts";

/**
 * Wraps a synchronous command. Its response is stored in the same transaction, and returned to repeated requests, also after a restart.
 * Errors are not stored.
 */
export const idempotent =
  <C extends OpenCall>(work: (call: C) => object) =>
  (call: C): object => {
    const { store, request } = call;
    const idempotencyKey = request.headers["idempotency-key"];
    if (!idempotencyKey) return store.transaction(() => work(call));
    const sender = "person" in call ? (call.person as { id: string }).id : "";
    const id = idFrom(JSON.stringify([sender, idempotencyKey, request.url!.split("?")[0]]));
    return store.transaction(() => {
      const previous = storedResponse(store, id);
      if (previous) return previous;
      const content = work(call);
      storeResponse(store, id, content);
      return content;
    });
  };
