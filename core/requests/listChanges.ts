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

/** A list that responses about its record do not contain. */
export type SeparateList = {
  /** Loads the entries of a record's list. */
  load: (id: Id) => Promise<unknown[]>;
  /** Converts the entries to what bodies contain. */
  toBody?: (entries: unknown[]) => unknown;
  key?: string;
};
export type SentLists = Record<string, SentList | SeparateList>;

type Change = { name: string; value: unknown; list: SentList | SeparateList };

/** Returns the entries of a list in a response about its record. */
function entriesIn({ entities, result }: ApiResponse, entity: string, name: string, list: SentList): unknown[] {
  const { property = name, kind, toEntry = ({ id }: Row) => id } = list;
  const current = (entities[entity]?.[result] as Row | undefined)?.[property];
  // Sending a list without the current entries would delete them.
  if (current === undefined) throw new Error(`The response lacks ${entity}.${property}`);
  return ((current ?? []) as (Id | Row)[]).flatMap((entry) => {
    const row = typeof entry === "string" ? (entities[kind]?.[entry] as Row | undefined) : entry;
    return (row && toEntry(row, entities)) ?? [];
  });
}

/** Returns the complete lists after changes of the current ones. */
async function completeLists(changes: Change[], path: Path, entity: string): Promise<Values> {
  const relations = changes.flatMap(({ list }) => ("relation" in list ? list.relation : []));
  const response = relations.length > 0 ? await get(path, { params: { relations } }) : undefined;
  const lists = changes.map(async ({ name, value, list }) => {
    const entries = "load" in list ? await list.load(path.at(-1)!) : entriesIn(response!, entity, name, list);
    const changed = applyListChange(value, () => entries, list.key) as unknown[];
    return [name, "toBody" in list && list.toBody ? list.toBody(changed) : changed];
  });
  return Object.fromEntries(await Promise.all(lists));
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
  { lists, entity, ...options }: { lists: SentLists; entity: string } & Parameters<typeof patch>[2],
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
    return patch(path, { ...values, ...(await completeLists(changes, path, entity)) }, options);
  }
  const request = send();
  pending.set(key, request);
  return request.finally(() => pending.get(key) === request && pending.delete(key));
}
