import type { Id, Records } from "#common/api.ts";
import { applyListChange, isListChange } from "#common/listChange.ts";
import { serverSupports } from "./capabilities.ts";
import type { ApiResponse } from "./requests.ts";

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
  /** Returns the entry to send for a record of the list. Defaults to its id. */
  toEntry?: (row: Row, entities: Records) => unknown;
  /** Property of an entry that identifies it. Defaults to "id". */
  key?: string;
};

/**
 * Returns a body with complete lists if the server does not accept changes of lists. They are based on the record as it is now, so that
 * changes of colleagues are kept.
 */
export async function withCompleteLists(
  values: Values,
  lists: Record<string, SentList>,
  load: (relations: string[]) => Promise<ApiResponse>,
  entity: string,
): Promise<Values> {
  const changes = Object.entries(values).flatMap(([name, value]) => (isListChange(value) ? [{ name, value, list: lists[name] }] : []));
  if (changes.length === 0 || serverSupports("listChanges")) return values;
  const relations = changes.map(({ name, list }) => {
    if (!list) throw new Error(`The store of "${entity}" does not declare how "${name}" is sent`);
    return list.relation;
  });
  const { entities, result } = await load(relations);
  const record = entities[entity]?.[result] as Row | undefined;
  const complete = changes.map(({ name, value, list }) => {
    const { property = name, kind, toEntry = ({ id }: Row) => id, key } = list!;
    const entries = ((record?.[property] as (Id | Row)[] | null) ?? []).flatMap((entry) => {
      const row = typeof entry === "string" ? (entities[kind]?.[entry] as Row | undefined) : entry;
      return row ? [toEntry(row, entities)] : [];
    });
    return [name, applyListChange(value, () => entries, key)];
  });
  return { ...values, ...Object.fromEntries(complete) };
}
