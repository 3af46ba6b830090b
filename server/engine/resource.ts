import type { Id } from "#common/api.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { userRoute, type Call, type Cause, type Route } from "./call.ts";
import type { Change } from "./data/change.ts";
import type { Kind, PermissionRule } from "./data/kind.ts";
import type { Condition } from "./data/list.ts";
import type { Row, Stored } from "./data/table.ts";
import type { Feature } from "./feature.ts";
import type { Filter } from "./filters.ts";
import { camelCase } from "./http/query.ts";
import { withAliases, type FieldAliases } from "./fieldAliases.ts";
import { lossesRoute } from "./losses.ts";
import { listResponse, recordResponse, changeResponse } from "./records.ts";
import { change, create, move, remove } from "./writing.ts";

/** Completed change: new records have no `before`, and deleted ones no change. */
export type CompletedChange<D = RecordDeclaration> = {
  id: Id;
  before?: Stored<D> | undefined;
  change?: Change<D>;
  /** Request body as far as the user can change it, including undeclared properties. */
  body?: Row;
};

/** Kind with its routes and rules. */
export type Resource<D extends RecordDeclaration = RecordDeclaration> = Kind<D> & {
  /** Permission to create, change and delete. New records have no id yet. */
  write?: PermissionRule<D>;
  /** Filters by request name. */
  filters?: Record<string, Filter>;
  /** Returns further conditions. Has to check permissions itself. */
  restrict?: (call: Call) => Condition | (Condition | undefined)[] | undefined;
  /** Whether records are sorted by drag and drop. */
  isReorderable?: boolean;
  /** Converts a form's body to declared properties, before it is read. */
  readBody?(body: Row, call: Call, record?: Stored<D>): Row;
  /** Checks rules that the declaration cannot express. Throws, or adjusts the change. */
  check?(call: Call, change: Change<D>, record?: Stored<D>): void;
  /** Throws to prevent a deletion. */
  checkRemoval?(call: Call, record: Stored<D>): void;
  /** Writes other records in the transaction of the change, such as history entries. */
  inTransaction?(call: Call, change: CompletedChange<D>): void;
  /** Sends emails and notifications. Runs when everything is written, in the same transaction. */
  beforeCommit?(call: Call, change: CompletedChange<D>): void;
  /** Name of the event for other pages, or false for none. A function sends the event itself, with more than the id. */
  event?: string | false | ((cause: Cause, id: Id) => void);
};

export type ResourceOptions<D extends RecordDeclaration = RecordDeclaration> = Omit<Resource<D>, "read" | "write" | "sorts"> & {
  path: string;
  permissions: { read?: PermissionRule<D>; write?: PermissionRule<D> };
  /** Sortable properties as named in requests. */
  orderBy: string[];
  /** Further sort orders. */
  sorts?: Kind["sorts"];
  /** Kinds of owned rows. */
  rows?: Kind[];
  /** Overrides for records that are included in responses of other features. */
  whenIncluded?: Partial<Kind<D>>;
  /** Property names in forms, if they differ from the declaration. */
  fieldAliases?: FieldAliases;
  /** Further routes, which can override the default ones. */
  routes?: Route[] | ((kind: Resource<D>) => Route[]);
};

/** Feature with the standard routes for listing, reading, creating, changing and deleting records. */
export type ResourceFeature<D extends RecordDeclaration = RecordDeclaration> = Feature & {
  kind: Resource<D>;
  kinds: Kind[];
  routes: Route[];
};

export function resource<D extends RecordDeclaration>({
  path,
  permissions,
  orderBy,
  sorts,
  rows = [],
  whenIncluded,
  fieldAliases,
  routes: customRoutes = [],
  ...options
}: ResourceOptions<D>): ResourceFeature<D> {
  const kind: Resource<D> = {
    event: `${path.split("/").filter(Boolean).join(":")}:item.update`,
    ...options,
    ...permissions,
    sorts: { ...sortsBy(orderBy.map(camelCase)), ...sorts },
  };
  if (typeof kind.read === "function" && !kind.toPublic && !kind.visible)
    throw new Error(`${path} needs "visible", because its read permission is a rule for single records`);
  const routes = typeof customRoutes === "function" ? customRoutes(kind) : customRoutes;
  const defaultRoutes = [
    userRoute("GET", path, (call) => listResponse(call, kind)),
    userRoute("GET", `${path}/:id`, (call) => recordResponse(call, kind, call.params.id!)),
    userRoute(
      "POST",
      path,
      withAliases(fieldAliases, (call) => changeResponse(call, kind, create(call, kind))),
    ),
    userRoute(
      "PATCH",
      `${path}/:id`,
      withAliases(fieldAliases, (call) => changeResponse(call, kind, isReordering(kind, call) ? move(call, kind) : change(call, kind))),
    ),
    userRoute("DELETE", `${path}/:id`, (call) => remove(call, kind)),
    lossesRoute(path, kind),
  ];
  const isReplaced = (route: Route) => routes.some((other) => other.method === route.method && other.path === route.path);
  return {
    kind,
    kinds: [{ ...kind, ...whenIncluded }, ...rows],
    routes: [...routes, ...defaultRoutes.filter((route) => !isReplaced(route))],
  };
}

/** Returns a sort order per property. */
export const sortsBy = (properties: string[]) => Object.fromEntries(properties.map((property) => [property, [property]]));

/** Checks for a request that only sends the new position of a dragged record. */
const isReordering = ({ isReorderable }: Resource, { body }: Call) => isReorderable === true && Object.keys(body).join() === "ordering";
