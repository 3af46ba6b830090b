import type { RecordDeclaration } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore, type EntityStoreOptions } from "#core/entity/entityStore.ts";
import type { ListState } from "#core/entity/listSlice.ts";
import { joinsOf, type PathOf, type RecordWith } from "#core/records/joined.ts";
import { requestNames } from "#core/records/requestNames.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import type { useCan } from "#core/session/useAuth.ts";
import { namesOf, type SectionNames } from "./names.ts";

export type SectionRecord = { id: string; name?: string | null };
export type RecordCommand = "edit" | "copy" | "delete";

/** Settings of a section and its records. */
type Settings<T> = SectionNames & {
  /** Singular and plural in translation keys: "addPosition", "backToPositions". */
  one?: string;
  many?: string;
  /** Returns the window's title for a record, if it differs from the name. */
  windowTitleOf?: (record: T) => string | null | undefined;
  /** Returns the text for messages about records without a name. `nameOf` must then return the id, which is used to look up the record. */
  messageNameOf?: (record: T) => string;
  /** Whether records have a page of their own. Otherwise, links open the form. */
  hasPage?: boolean;
  /** Whether the back link above the form of an existing record opens the record's page instead of the list. */
  formLinksBackToPage?: boolean;
  /** Skips reloading the list after a change. */
  skipsListReload?: boolean;
  /** Event for changes by other users; `false` if there is none. */
  event?: string | false;
  /** Permissions of single commands, if they differ from the write permission. */
  commandPermissions?: Partial<Record<RecordCommand | "add" | "view", PermissionQuery>>;
  /** Properties that copies omit. */
  notCopied?: string[];
  /** Checks whether a command is allowed for a record, if permissions alone are not sufficient. */
  isAllowed?: (command: RecordCommand, record: T, can: ReturnType<typeof useCan>, viewerId: string | null) => boolean;
  /** Checks whether the user can open the page of a record that they created. Otherwise, the form returns to the previous page. */
  canOpen?: (record: T, can: ReturnType<typeof useCan>, viewerId: string | null) => boolean;
  /** Fields of the sorting menu. */
  sorting?: ("name" | "created_at" | "updated_at")[];
  /** Whether the records are sorted manually by drag and drop, without a sorting menu. */
  isSortedManually?: boolean;
};

type Source<K extends Kind, P extends string> = Pick<
  EntityStoreOptions,
  "paged" | "delaysReload" | "list" | "select" | "nameOf" | "loadPathOf" | "sentLists"
> & {
  /** Record declaration with the fields' limits. */
  record: RecordDeclaration<K>;
  /** Relations to join: "users", "holidays.days". The list can need fewer than a single record. */
  relations?: readonly P[] | { list?: readonly P[]; item?: readonly P[] };
  /** Relations as named in requests, if they differ: "users.count". */
  requestRelations?: EntityStoreOptions["relations"];
  /** Calculated properties that requests name, such as "usersCount". */
  counts?: string[];
  /** Path of the records in the service, if it differs from the section's. */
  path?: string;
  /** Key in the store, if it differs from the section's. */
  storeKey?: string;
  /** Filters a completely loaded list in the browser. Without it, the service filters. */
  matches?: (record: RecordWith<K, P>, filters: ListState["filters"]) => boolean;
  /** Permission that is needed to save the search and order across reloads. Defaults to "read". */
  permissionToSaveSearch?: "read" | "write";
  /** Further state of the list to save. */
  savedListState?: (keyof ListState)[];
  /** Path in the browser's storage at which the list's state is saved, if it differs from the store's: "vacancies.common.list". */
  savedAs?: string;
};

const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

/** Section with its store and hooks, from which pages, pickers and live updates are created. */
export type Section<T extends SectionRecord = SectionRecord> = Settings<T> &
  Required<Pick<Settings<T>, "one" | "many">> &
  ReturnType<typeof namesOf> & {
    record: RecordDeclaration;
    store: ReturnType<typeof entityStore>;
    hooks: ReturnType<typeof entityHooks<T>>;
  };

/** Options that several sections can share. */
export type SectionSettings = Omit<Settings<SectionRecord>, keyof SectionNames> & Source<Kind, never>;

export function declareSection<K extends Kind, const P extends PathOf<K> = never>(
  options: Settings<RecordWith<K, P>> & Source<K, P>,
): Section<RecordWith<K, P>> {
  const {
    key,
    record,
    relations = [],
    requestRelations,
    counts = [],
    storeKey = key,
    permissionToSaveSearch = "read",
    savedListState = [],
    savedAs,
    isSortedManually,
    ...rest
  } = options;
  const names = namesOf(options);
  const { permissions, guard } = names;
  const { list = [], item = [] } = "length" in relations ? { list: relations, item: relations } : relations;
  const store = entityStore({
    ...rest,
    key: storeKey,
    name: key,
    path: options.path ?? names.url,
    entity: record.kind,
    relations: {
      list: requestRelations?.list ?? requestNames(record.kind, [...list, ...counts]),
      item: requestRelations?.item ?? requestNames(record.kind, [...item, ...counts]),
      select: requestRelations?.select,
    },
    joins: joinsOf(record.kind, [...list, ...item]),
    list: options.list ?? (isSortedManually ? { orderBy: "ordering" } : undefined),
    saved: {
      list: ["search", "orderBy", "orderDir", ...savedListState],
      savedAs: savedAs === undefined ? undefined : (property) => `${savedAs}.${property}`,
      when: { permissions: permissionToSaveSearch === "write" ? [permissions.write] : guard.permissions, module: options.module },
    },
  });
  const { one = capital(record.kind), many = capital(names.name) } = options;
  return { ...options, ...names, one, many, store, hooks: entityHooks<RecordWith<K, P>>(store) };
}
