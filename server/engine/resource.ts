import type { Id } from "#common/api.ts";
import { signedIn, type Call } from "./call.ts";
import type { Change } from "./data/change.ts";
import type { Kind, Right } from "./data/kind.ts";
import type { Stored } from "./data/load.ts";
import type { Row } from "./data/table.ts";
import type { Feature } from "./feature.ts";
import type { Filter } from "./filters.ts";
import { camelCase } from "./http/query.ts";
import { answerList, answerOne, change, create, move, remove } from "./records.ts";

/** How the records of a kind are served. */
export type Resource = Kind & {
  /** Who may make, change and delete; asked about a new record before it has an id. */
  write?: Right;
  /** By what the list can be sorted: the name in requests, and the members that it stands for. */
  sorts: ReadonlyMap<string, string[]>;
  /** What narrows the list, by its name in requests. */
  filters?: Record<string, Filter>;
  /** The place in the order is changed by dragging. */
  dragged?: boolean;
  /** Rules that the declaration cannot tell. Refuses by throwing, and may still change what is stored. */
  check?: (call: Call, change: Change, record?: Row) => void;
  /** Refuses a deletion by throwing. */
  checkRemoval?: (call: Call, record: Stored) => void;
  /** Tells other pages that a record changed; a function where there is more to tell than its id. */
  event?: string | false | ((call: Call, id: Id) => void);
};

export type ResourceOptions = Omit<Resource, "read" | "write" | "sorts"> & {
  path: string;
  rights: { read?: Right; write?: Right };
  /** By what the list can be sorted, as it stands in requests. */
  orderBy: string[];
  /** The kinds of rows that belong to these records. */
  rows?: Kind[];
};

/** A feature whose records are listed, read, made, changed and deleted under one path. */
export function resource({ path, rights, orderBy, rows = [], ...kind }: ResourceOptions): Feature {
  const sorts = new Map(each(orderBy.map(camelCase)));
  const served: Resource = {
    event: `${path.split("/").filter(Boolean).join(":")}:item.update`,
    ...kind,
    ...rights,
    sorts,
    indexes: [...(kind.indexes ?? []), ...indexesFor(sorts)],
  };
  return {
    kinds: [served, ...rows],
    routes: [
      signedIn("GET", path, (call) => answerList(call, served)),
      signedIn("GET", `${path}/:id`, (call) => answerOne(call, served, call.params.id!)),
      signedIn("POST", path, (call) => answerOne(call, served, create(call, served))),
      signedIn("PATCH", `${path}/:id`, (call) => answerOne(call, served, (isDrop(served, call) ? move : change)(call, served))),
      signedIn("DELETE", `${path}/:id`, (call) => remove(call, served)),
    ],
  };
}

/** Sorting by one member alone. */
export const each = (members: string[]) => members.map((member): [string, string[]] => [member, [member]]);

/** The indexes along which sorted lists are read. */
export const indexesFor = (sorts: Resource["sorts"]) => [["updatedAt"], ...sorts.values()].map((members) => [...members, "id"]);

const isDrop = ({ dragged }: Resource, { body }: Call) => dragged === true && Object.keys(body).join() === "ordering";
