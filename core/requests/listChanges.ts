import type { Id, Records } from "#common/api.ts";
import { applyListChange, isListChange } from "#common/listChange.ts";
import { serverSupports } from "./capabilities.ts";
import { noop } from "./errors.ts";
import { get, patch, type ApiResponse, type Path } from "./requests.ts";

type Row = Record<string, unknown>;
type Values = Record<string, unknown>;

/** How a list of a record is sent completely. */
export type SentList = {
  /** Relation to request, by which responses contain the list. */
  relation: string;
  /** Property of the record that contains the list, if it differs from the one in bodies. */
  property?: string;
  /** Kind of the records in the list. */
  kind: string;
  /** Returns the entry to send for a record of the list, or undefined to leave it out. Defaults to its id. */
  toEntry?: (row: Row, entities: Records) => unknown;
  /** Property of an entry that identifies it. Defaults to "id". */
  key?: string;
};

type Change = { name: string; value: unknown; list: SentList };

/** Returns the complete lists after changes. */
function completeLists(changes: Change[], { entities, result }: ApiResponse, entity: string): Values {
  const record = entities[entity]?.[result] as Row | undefined;
  const complete = changes.map(({ name, value, list }) => {
    const { property = name, kind, toEntry = ({ id }: Row) => id, key } = list;
    const entries = ((record?.[property] as (Id | Row)[] | null) ?? []).flatMap((entry) => {
      const row = typeof entry === "string" ? (entities[kind]?.[entry] as Row | undefined) : entry;
      return (row && toEntry(row, entities)) ?? [];
    });
    return [name, applyListChange(value, () => entries, key)];
  });
  return Object.fromEntries(complete);
}

/** Latest request with complete lists for each record. */
const pending = new Map<string, Promise<unknown>>();

/**
 * Sends a change of a record. If the server does not accept changes of lists, the lists are sent completely. They are based on the record as
 * it is now, so that changes of colleagues are kept.
 */
export async function patchWithLists(
  path: Path,
  values: Values,
  { lists, entity, ...options }: { lists: Record<string, SentList>; entity: string } & Parameters<typeof patch>[2],
): Promise<ApiResponse> {
  const changes = Object.entries(values).flatMap(([name, value]) => {
    if (!isListChange(value)) return [];
    const list = lists[name];
    if (!list) throw new Error(`The store of "${entity}" does not declare how "${name}" is sent`);
    return [{ name, value, list }];
  });
  if (changes.length === 0 || serverSupports("listChanges")) return patch(path, values, options);

  const key = path.join("/");
  const previous = pending.get(key);
  async function send() {
    // Otherwise the complete list would undo the previous change.
    await previous?.catch(noop);
    const current = await get(path, { params: { relations: changes.map(({ list }) => list.relation) } });
    return patch(path, { ...values, ...completeLists(changes, current, entity) }, options);
  }
  const request = send();
  pending.set(key, request);
  return request.finally(() => pending.get(key) === request && pending.delete(key));
}
