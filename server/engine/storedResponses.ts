/*
 * Keeps each result under its request's id; storing one also deletes outdated ones.
 */
import type { Id } from "#common/api.ts";
import { declareRecord, json } from "#common/record.ts";
import { day } from "./clock.ts";
import type { Kind } from "./data/kind.ts";
import type { Store } from "./data/store.ts";

// Results of requests, returned again when a request is repeated after a lost response.

const responseRecord = declareRecord("answer", { content: json<object>() });
export const responsesKind: Kind = {
  record: responseRecord,
  read: () => false,
  // This condition matches no row, whoever calls.
  visible: () => ({ sql: "false", values: [] }),
  indexes: [["createdAt"]],
};

const maxAge = day;

/**
 * Doesn't check age, so a result older than a day is still found until `storeResponse` next runs.
 */
export const storedResponse = <Content extends object>(store: Store, id: Id) =>
  store.get(responseRecord, id)?.content as Content | undefined;

export function storeResponse(store: Store, id: Id, content: object): void {
  // ISO times compare correctly as text. Deleting the same id first lets new content replace the
  // old.
  store.run("DELETE FROM answer WHERE createdAt < ? OR id = ?", new Date(store.now().getTime() - maxAge).toISOString(), id);
  store.insert(responseRecord, { id, content });
}
