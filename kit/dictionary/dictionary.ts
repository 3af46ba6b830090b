import type { TenantModule } from "#common/api.ts";
import { rightsOf, type Rights } from "#common/permissions/index.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore, type EntityStoreOptions } from "#core/entity/entityStore.ts";
import type { ListState } from "#core/entity/listPart.ts";
import type { useCan } from "#core/session/useAuth.ts";

export type DictionaryEntry = { id: string; name?: string | null; note?: string | null; ordering?: number | null };

export type RecordCommand = "edit" | "copy" | "delete";

/**
 * What is particular to a dictionary. Its address, its texts, its place in the store and its rights carry its key:
 * "/positions", "positions:pages.list…", "positions.module.write".
 */
type DictionaryOptions<T extends DictionaryEntry> = Pick<
  EntityStoreOptions,
  "relations" | "joins" | "paged" | "waits" | "list" | "select" | "fits"
> & {
  key: string;
  /** One record, as the names of its texts have it: "addPosition". */
  one: string;
  /** Several: "backToPositions". */
  many: string;
  /** The kind of its records, and their fields with the limits that the forms keep. */
  record: RecordDeclaration;
  /** Where the service has them, if not under the dictionary's own address. */
  path?: string;
  /** The company must have this module, or one of these. */
  module?: TenantModule | TenantModule[];
  rights?: Rights;
  /** Whose search text and order outlive a reload of the page: that of those who may read, unless said otherwise. */
  savedFor?: "read" | "write";
  /** What else of the list does. */
  savedBesides?: (keyof ListState)[];
  /** The fields of the sort menu, in its order. */
  sorting?: ("name" | "created_at" | "updated_at")[];
  /** The company puts the records in an order of its own by dragging them; there is no sort menu then. */
  isDragged?: boolean;
  /** After a change the list is shown as it stands and not loaded again. */
  keepsList?: boolean;
  /** Where a saved form leads, if not to the list. */
  afterSaving?: (id: string) => string;
  /** The event that tells of a change made elsewhere; false where there is none. */
  event?: string | false;
  /** What may be done with a record, where the right to write alone does not tell. */
  allows?: (command: RecordCommand, record: T, can: ReturnType<typeof useCan>) => boolean;
};

/** A dictionary with its store and hooks: all that its pages, pickers and descriptor are made from. */
export function declareDictionary<T extends DictionaryEntry>(options: DictionaryOptions<T>) {
  const { key, record, module, isDragged, savedFor = "read", savedBesides = [] } = options;
  const { relations, joins, paged, waits, select, fits, list = isDragged ? { orderBy: "ordering" } : undefined } = options;
  const address = `/${key}`;
  const rights = options.rights ?? rightsOf(key);
  const store = entityStore({
    key,
    relations,
    joins,
    paged,
    waits,
    list,
    select,
    fits,
    path: options.path ?? address,
    entity: record.kind,
    saved: { list: ["search", "orderBy", "orderDir", ...savedBesides], when: { permissions: [rights[savedFor]], module } },
  });
  return { ...options, address, rights, store, hooks: entityHooks<T>(store) };
}

export type Dictionary<T extends DictionaryEntry = DictionaryEntry> = ReturnType<typeof declareDictionary<T>>;
