import { declareRecord, json } from "#common/record.ts";
import type { OpenCall } from "./call.ts";
import { day } from "./clock.ts";
import type { Kind } from "./data/kind.ts";
import { idFrom } from "./writing.ts";

const answer = declareRecord("answer", { content: json<object>() });
export const answersKind: Kind = {
  record: answer,
  read: () => false,
  visible: () => ({ sql: "false", values: [] }),
  indexes: [["createdAt"]],
};

const keptFor = day;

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
      const known = store.get(answer, id);
      if (known) return known.content;
      const content = work(call);
      store.run("DELETE FROM answer WHERE createdAt < ?", new Date(store.now().getTime() - keptFor).toISOString());
      store.insert(answer, { id, content });
      return content;
    });
  };
