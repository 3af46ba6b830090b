/*
 * Stores one JSON object per id. Expired ones are deleted whenever another is stored, so an old
 * answer can remain readable until then.
 */
import type { Id } from "#common/api.ts";
import { declareRecord, json } from "#common/record.ts";
import { day } from "./clock.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";

// Results of requests, returned again when a request is repeated after a lost response.

const answer = declareRecord("answer", { content: json<object>() });
export const answersKind: Kind = {
  record: answer,
  read: () => false,
  visible: () => ({ sql: "false", values: [] }),
  indexes: [["createdAt"]],
};

const keptFor = day;

export const keptAnswer = <Content extends object>(store: Store, id: Id) => store.get(answer, id)?.content as Content | undefined;

export function keepAnswer(store: Store, id: Id, content: object): void {
  // ISO timestamps in UTC sort by time, so comparing text suffices. Deleting the same id lets a
  // newer answer replace it.
  store.run("DELETE FROM answer WHERE createdAt < ? OR id = ?", new Date(store.now().getTime() - keptFor).toISOString(), id);
  store.insert(answer, { id, content });
}
