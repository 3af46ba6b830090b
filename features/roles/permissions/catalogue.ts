import type { PermissionEntry, RolesBlock } from "#core/feature.ts";
import { loadOnce } from "#core/lazy.ts";
import { registry } from "#core/registry.ts";

export type PermissionRow = Extract<PermissionEntry, { type: "permissions" }>;

export const rowsOf = ({ list }: RolesBlock) => list.filter((entry) => entry.type === "permissions");

/** All keys that roles can be given, as the features declare them, and how they hang together. */
export class Catalogue {
  readonly blocks: RolesBlock[];
  /** Where the words of the blocks stand. */
  readonly namespaces: string[];
  readonly #rows = new Map<string, PermissionRow>();
  readonly #dependents = new Map<string, Set<string>>();

  constructor(blocks: RolesBlock[]) {
    this.blocks = blocks;
    this.namespaces = [...new Set(blocks.map(({ title }) => title.split(":")[0]!))];
    for (const row of blocks.flatMap(rowsOf)) {
      if (!this.#rows.has(row.key)) this.#rows.set(row.key, row);
      for (const need of row.dependencies ?? []) this.#dependents.set(need, (this.#dependents.get(need) ?? new Set<string>()).add(row.key));
    }
  }

  /** A key may be needed that no feature declares; it is a key all the same, but has no title. */
  titleOf(key: string): string | undefined {
    return this.#rows.get(key)?.title;
  }

  /** What a key needs, and what that needs in turn: whatever is needed by others stands before them. */
  needsOf(key: string): string[] {
    const visited = new Set<string>();
    const needs = new Set<string>();
    const visit = (current: string) => {
      if (visited.has(current)) return;
      visited.add(current);
      const own = this.#rows.get(current)?.dependencies ?? [];
      own.forEach(visit);
      for (const need of own) needs.add(need);
    };
    visit(key);
    return [...needs];
  }

  /** What would not work without a key. */
  dependentsOf(key: string): Set<string> {
    const found = new Set<string>();
    const visit = (current: string) => {
      for (const dependent of this.#dependents.get(current) ?? []) {
        if (found.has(dependent)) continue;
        found.add(dependent);
        visit(dependent);
      }
    };
    visit(key);
    found.delete(key);
    return found;
  }
}

let known: Catalogue;
export const catalogue = () => known;

/** Asked for with the page of a role, long after the features have registered. */
export const ready = loadOnce(async () => {
  const blocks = (registry.modules?.roles?.permissions ?? []).map(async (block) =>
    "load" in block ? { title: block.title, list: await block.load() } : block,
  );
  known = new Catalogue(await Promise.all(blocks));
});
