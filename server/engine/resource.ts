import type { Id } from "#common/api.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { signedIn, type Call, type Cause, type Route } from "./call.ts";
import type { Change } from "./data/change.ts";
import type { Kind, PermissionRule } from "./data/kind.ts";
import type { Condition } from "./data/list.ts";
import type { Row, Stored } from "./data/table.ts";
import type { Feature } from "./feature.ts";
import type { Filter } from "./filters.ts";
import { camelCase } from "./http/query.ts";
import { withAliases, type FieldAliases } from "./words.ts";
import { lossesRoute } from "./losses.ts";
import { answerList, answerOne, answerWritten } from "./records.ts";
import { change, create, move, remove } from "./writing.ts";

/** What was done to a record: a new one has nothing before, and of a deleted one there is no change. */
export type Written<D = RecordDeclaration> = {
  id: Id;
  before?: Stored<D> | undefined;
  change?: Change<D>;
  /** What was sent, as far as the user may write it; members that the declaration does not know among it. */
  body?: Row;
};

/** How the records of a kind are served. */
export type Resource<D extends RecordDeclaration = RecordDeclaration> = Kind<D> & {
  /** Who may make, change and delete; asked about a new record before it has an id. */
  write?: PermissionRule<D>;
  /** What narrows the list, by its name in requests. */
  filters?: Record<string, Filter>;
  /** Narrows the list by what hangs together in a request. It asks for the rights itself. */
  narrow?: (call: Call) => Condition | (Condition | undefined)[] | undefined;
  /** The place in the order is changed by dragging. */
  dragged?: boolean;
  /** Puts what forms send into the members of the declaration, before anything of it is read. */
  readBody?(body: Row, call: Call, record?: Stored<D>): Row;
  /** Rules that the declaration cannot tell. Refuses by throwing, and may still change what is stored. */
  check?(call: Call, change: Change<D>, record?: Stored<D>): void;
  /** Refuses a deletion by throwing. */
  checkRemoval?(call: Call, record: Stored<D>): void;
  /** Stores what hangs on a change or a deletion: all of it or nothing. */
  alongside?(call: Call, written: Written<D>): void;
  /** Tells of it when everything is written: letters, notices, events of its own. Notices are stored with the record. */
  afterwards?(call: Call, written: Written<D>): void;
  /** Tells other pages that a record changed; a function where there is more to tell than its id. */
  event?: string | false | ((cause: Cause, id: Id) => void);
};

export type ResourceOptions<D extends RecordDeclaration = RecordDeclaration> = Omit<Resource<D>, "read" | "write" | "sorts"> & {
  path: string;
  permissions: { read?: PermissionRule<D>; write?: PermissionRule<D> };
  /** By which members the list can be sorted, as they stand in requests. */
  orderBy: string[];
  /** What else it can be sorted by. */
  sorts?: Kind["sorts"];
  /** The kinds of rows that belong to these records. */
  rows?: Kind[];
  /** How the records are shown as a part of others, where that is another way. */
  inside?: Partial<Kind<D>>;
  /** What forms call its members, where the declaration has another word. */
  fieldAliases?: FieldAliases;
  /** Further routes, also in place of those that every resource has. */
  routes?: Route[] | ((kind: Resource<D>) => Route[]);
};

/** A feature whose records are listed, read, made, changed and deleted under one path. */
export type Served<D extends RecordDeclaration = RecordDeclaration> = Feature & { kind: Resource<D>; kinds: Kind[]; routes: Route[] };

export function resource<D extends RecordDeclaration>({
  path,
  permissions,
  orderBy,
  sorts,
  rows = [],
  inside,
  fieldAliases,
  routes: given = [],
  ...options
}: ResourceOptions<D>): Served<D> {
  const kind: Resource<D> = {
    event: `${path.split("/").filter(Boolean).join(":")}:item.update`,
    ...options,
    ...permissions,
    sorts: { ...each(orderBy.map(camelCase)), ...sorts },
  };
  if (typeof kind.read === "function" && !kind.reduce && !kind.visible)
    throw new Error(`${path} needs "visible", which says for the whole list what its right says of one record`);
  const routes = typeof given === "function" ? given(kind) : given;
  const usual = [
    signedIn("GET", path, (call) => answerList(call, kind)),
    signedIn("GET", `${path}/:id`, (call) => answerOne(call, kind, call.params.id!)),
    signedIn(
      "POST",
      path,
      withAliases(fieldAliases, (call) => answerWritten(call, kind, create(call, kind))),
    ),
    signedIn(
      "PATCH",
      `${path}/:id`,
      withAliases(fieldAliases, (call) => answerWritten(call, kind, (isDrop(kind, call) ? move : change)(call, kind))),
    ),
    signedIn("DELETE", `${path}/:id`, (call) => remove(call, kind)),
    lossesRoute(path, kind),
  ];
  const isReplaced = (route: Route) => routes.some((other) => other.method === route.method && other.path === route.path);
  return { kind, kinds: [{ ...kind, ...inside }, ...rows], routes: [...routes, ...usual.filter((route) => !isReplaced(route))] };
}

/** Sorting by one member alone. */
export const each = (properties: string[]) => Object.fromEntries(properties.map((property) => [property, [property]]));

const isDrop = ({ dragged }: Resource, { body }: Call) => dragged === true && Object.keys(body).join() === "ordering";
