import { keepAnswer, keptAnswer } from "./answers.ts";
import type { OpenCall } from "./call.ts";
import { idFrom } from "./writing.ts";

/**
 * Wraps a synchronous command. Its response is stored in the same transaction, and returned to repeated requests, also after a restart.
 * Errors are not stored.
 */
export const once =
  <C extends OpenCall>(work: (call: C) => object) =>
  (call: C): object => {
    const { store, request } = call;
    const mark = request.headers["idempotency-key"];
    if (!mark) return store.transaction(() => work(call));
    const sender = "person" in call ? (call.person as { id: string }).id : "";
    const id = idFrom(JSON.stringify([sender, mark, request.url!.split("?")[0]]));
    return store.transaction(() => {
      const known = keptAnswer(store, id);
      if (known) return known;
      const content = work(call);
      keepAnswer(store, id, content);
      return content;
    });
  };
