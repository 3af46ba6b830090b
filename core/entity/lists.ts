import type { RecordDeclaration } from "#common/record.ts";
import type { Kind } from "#common/records/index.ts";
import { joinsOf, type PathOf, type RecordWith } from "../records/joined.ts";
import { requestNames } from "../records/requestNames.ts";
import type { SavedPaths } from "../state/saved.ts";
import { addToStore, partReader } from "../state/stores.ts";
import { keyedLists } from "./keyedLists.ts";
import { listHook } from "./listHook.ts";
import { listPart, type ListOptions, type ListState } from "./listPart.ts";
import { selectHooks } from "./selectHooks.ts";

type LoneListOptions<K extends Kind, P extends string> = Pick<ListOptions, "paged" | "path" | "params"> & {
  /** Its place in the store: "locations.calendar". */
  key: string;
  record: RecordDeclaration<K>;
  /** What comes along with its records, and takes the place of the ids there. */
  relations?: readonly P[];
  initial?: Partial<ListState>;
};

const sourceOf = <K extends Kind, P extends PathOf<K>>({ record, relations = [] }: LoneListOptions<K, P>) => ({
  entity: record.kind,
  joins: joinsOf(record.kind, relations),
  relations: requestNames(relations),
});

/**
 * A list besides that of a section: what a widget or a page of another feature shows. There may be several that differ in
 * whose they are, such as the columns of a board; the hook is told which one.
 */
export function declareList<K extends Kind, const P extends PathOf<K> = never>(
  options: LoneListOptions<K, P> & {
    /** Tells the user why it could not be loaded. */
    fail?: Parameters<typeof listHook>[0]["fail"];
    grows?: boolean;
    /** Changes of what is asked for gather for a moment. */
    waits?: boolean;
    /** What outlives a reload of the page, of which lists, and for whom. */
    saved?: { of: readonly string[]; properties: readonly (keyof ListState)[]; when: SavedPaths["when"] };
  },
) {
  const { key, path, params, paged = false, waits = paged, grows, initial, fail, saved } = options;
  const part = listPart({ type: `${key}/list`, path, params, paged, grows, initial });
  const paths = saved?.of.flatMap((list) => saved.properties.map((property) => `${list}.${property}`));
  const { reducer } = addToStore({
    key,
    reducer: keyedLists(part.reducer, saved?.of),
    saved: paths && { paths, when: saved?.when },
  });
  const readAll = partReader<ReturnType<typeof reducer>>(key);
  const none = part.getInitialState();
  return listHook<RecordWith<K, P>>({
    ...sourceOf(options),
    part,
    waits,
    fail,
    mainList: "",
    read: (state, list = "") => readAll(state)?.[list] ?? none,
  });
}

/** Records to choose from besides those that the section's own pickers offer. */
export function declareChoice<K extends Kind, const P extends PathOf<K> = never>(options: LoneListOptions<K, P> & { path: string }) {
  const { key, path, paged, initial } = options;
  const part = listPart({ type: `${key}/select`, path, paged, initial, grows: true });
  addToStore({ key, reducer: part.reducer });
  const readPart = partReader<ListState>(key);
  return selectHooks<RecordWith<K, P>>({
    ...sourceOf(options),
    path,
    name: key,
    part,
    read: (state) => readPart(state) ?? part.getInitialState(),
  });
}
