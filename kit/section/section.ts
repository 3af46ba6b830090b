import type { RecordDeclaration } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore, type EntityStoreOptions } from "#core/entity/entityStore.ts";
import type { ListState } from "#core/entity/listPart.ts";
import { joinsOf, type PathOf, type RecordWith } from "#core/records/joined.ts";
import { requestNames } from "#core/records/requestNames.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import type { useCan } from "#core/session/useAuth.ts";
import { namesOf, type SectionNames } from "./names.ts";

export type SectionRecord = { id: string; name?: string | null };
export type RecordCommand = "edit" | "copy" | "delete";

/** What is particular to a section and its records. */
type Settings<T> = SectionNames & {
  /** One record and several, as the names of texts have them: "addPosition", "backToPositions". */
  one?: string;
  many?: string;
  /** What the window is called while a record is shown, if not by its name. */
  titleOf?: (record: T) => string | null | undefined;
  /** What messages call a record that has no name of its own. Its `nameOf` has to give the id, by which it is found then. */
  toldAs?: (record: T) => string;
  /** A record has a page of its own, to which its name leads. Otherwise that is its form. */
  hasPage?: boolean;
  /** The way back from the form of a known record leads to that page, not to the list. */
  backToPage?: boolean;
  /** After a change the list is shown as it stands and not loaded again. */
  keepsList?: boolean;
  /** The event that tells of a change made elsewhere; false where there is none. */
  event?: string | false;
  /** The keys to single commands, where these are not the right to write. */
  keys?: Partial<Record<RecordCommand | "add" | "view", PermissionQuery>>;
  /** Members that a copy does not get. */
  notCopied?: string[];
  /** What may be done with a record, where the keys alone do not tell; `viewer` is whoever asks. */
  allows?: (command: RecordCommand, record: T, can: ReturnType<typeof useCan>, viewer: string | null) => boolean;
  /** Whether somebody may look at the page of a record that they have made. Otherwise they go back to where they came from. */
  opens?: (record: T, can: ReturnType<typeof useCan>, viewer: string | null) => boolean;
  /** The fields of a dictionary's sort menu, in its order. */
  sorting?: ("name" | "created_at" | "updated_at")[];
  /** The company puts the records in an order of its own by dragging them; there is no sort menu then. */
  isDragged?: boolean;
};

type Source<K extends Kind, P extends string> = Pick<EntityStoreOptions, "paged" | "waits" | "list" | "select" | "nameOf"> & {
  /** The kind of its records, and their fields with the limits that the forms keep. */
  record: RecordDeclaration<K>;
  /** The records that stand in place of ids: "users", "holidays.days". The list may do with fewer than one record. */
  relations?: readonly P[] | { list?: readonly P[]; item?: readonly P[] };
  /** What requests ask for, where these are not the relations by their own names: "users.count". */
  asks?: { list?: string[]; item?: string[] };
  /** Where the service has the records, if not under the section's own address. */
  path?: string;
  /** Its place in the store, if that is not its key. */
  place?: string;
  /** Filters a list that is there as a whole. Without it the service is asked for what fits. */
  fits?: (record: RecordWith<K, P>, filters: ListState["filters"]) => boolean;
  /** Whose search text and order outlive a reload of the page: that of those who may read, unless said otherwise. */
  savedFor?: "read" | "write";
  /** What else of the list does. */
  savedBesides?: (keyof ListState)[];
};

const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

/** A section with its store and hooks: all that its pages, pickers and live updates are made from. */
export type Section<T extends SectionRecord = SectionRecord> = Settings<T> &
  Required<Pick<Settings<T>, "one" | "many">> &
  ReturnType<typeof namesOf> & {
    record: RecordDeclaration;
    store: ReturnType<typeof entityStore>;
    hooks: ReturnType<typeof entityHooks<T>>;
  };

export function declareSection<K extends Kind, const P extends PathOf<K> = never>(
  options: Settings<RecordWith<K, P>> & Source<K, P>,
): Section<RecordWith<K, P>> {
  const { key, record, relations = [], asks, place = key, savedFor = "read", savedBesides = [], isDragged, ...rest } = options;
  const names = namesOf(options);
  const { permissions, gate } = names;
  const { list = [], item = [] } = "length" in relations ? { list: relations, item: relations } : relations;
  const store = entityStore({
    ...rest,
    key: place,
    name: key,
    path: options.path ?? names.address,
    entity: record.kind,
    relations: { list: asks?.list ?? requestNames(list), item: asks?.item ?? requestNames(item) },
    joins: joinsOf(record.kind, [...list, ...item]),
    list: options.list ?? (isDragged ? { orderBy: "ordering" } : undefined),
    saved: {
      list: ["search", "orderBy", "orderDir", ...savedBesides],
      when: { permissions: savedFor === "write" ? [permissions.write] : gate.permissions, module: options.module },
    },
  });
  const { one = capital(record.kind), many = capital(names.name) } = options;
  return { ...options, ...names, one, many, store, hooks: entityHooks<RecordWith<K, P>>(store) };
}
