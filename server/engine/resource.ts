import { signedIn, type Call } from "./call.ts";
import type { Change } from "./data/change.ts";
import type { Kind } from "./data/kind.ts";
import { sortColumn, type Row } from "./data/table.ts";
import type { Feature } from "./feature.ts";
import type { Filter } from "./filters.ts";
import { answerList, answerOne, camelCase, change, create, move, remove } from "./records.ts";

export type Resource = Omit<Kind, "read"> & {
  path: string;
  /** Without a key everybody who signed in may. */
  rights: { read?: string; write?: string };
  /** Whether a user may change this record, or make one, where the key alone does not tell. */
  mayWrite?: (call: Call, record?: Row) => boolean;
  /** By what the list can be sorted, as it stands in requests. */
  orderBy: string[];
  /** What narrows the list, by its name in requests. */
  filters?: Record<string, Filter>;
  /** Records have an `ordering`, changed by dragging. */
  dragged?: boolean;
  /** Rules that the declaration cannot tell. Refuses by throwing, and may still change what is stored. */
  check?: (call: Call, change: Change, record?: Row) => void;
  /** Tells other pages about a changed record; named after the path unless said otherwise, false for none. */
  event?: string | false;
  /** The kinds of nested rows. */
  rows?: Kind[];
};

/** A feature whose records are listed, read, made, changed and deleted under one path. */
export function resource(declared: Resource): Feature {
  const { path, record, orderBy } = declared;
  const sorted = ["updated_at", ...orderBy].map(camelCase);
  const kind: Resource & Kind = {
    event: `${path.split("/").filter(Boolean).join(":")}:item.update`,
    ...declared,
    ...(declared.rights.read && { read: declared.rights.read }),
    indexes: [...(declared.indexes ?? []), ...sorted.map((member) => [sortColumn(record, member), "id"])],
  };
  return {
    kinds: [kind, ...(declared.rows ?? [])],
    routes: [
      signedIn("GET", path, (call) => answerList(call, kind)),
      signedIn("GET", `${path}/:id`, (call) => answerOne(call, kind, call.params.id!)),
      signedIn("POST", path, (call) => answerOne(call, kind, create(call, kind))),
      signedIn("PATCH", `${path}/:id`, (call) => answerOne(call, kind, isDrop(kind, call) ? move(call, kind) : change(call, kind))),
      signedIn("DELETE", `${path}/:id`, (call) => remove(call, kind)),
    ],
  };
}

const isDrop = (kind: Resource, { body }: Call) => kind.dragged === true && Object.keys(body).join() === "ordering";
