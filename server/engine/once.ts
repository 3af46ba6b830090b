import { keepAnswer, keptAnswer } from "./answers.ts";
import type { OpenCall } from "./call.ts";
import { idFrom } from "./writing.ts";

/**
 * For a command that writes with the store alone. Its answer is stored with what it does, and whoever sends the same again
 * gets that, also when the service was restarted meanwhile. What it refuses leaves nothing behind.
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
