import type { PermissionEntry, RolesBlock } from "#core/feature.ts";
import { loadOnce } from "#core/lazy.ts";
import { registry } from "#core/registry.ts";

export type PermissionRow = Extract<PermissionEntry, { type: "permissions" }>;

export const rowsOf = ({ list }: RolesBlock) => list.filter((entry) => entry.type === "permissions");

/** All permissions that the features declare, with their dependencies. */
export class Catalogue {
  readonly blocks: RolesBlock[];
  /** Translation namespaces of the titles. */
  readonly namespaces: string[];
  readonly #rows = new Map<string, PermissionRow>();
  readonly #dependents = new Map<string, Set<string>>();

  constructor(blocks: RolesBlock[]) {
    this.blocks = blocks;
    this.namespaces = [...new Set(blocks.map(({ title }) => title.split(":")[0]!))];
    for (const row of blocks.flatMap(rowsOf)) {
      if (!this.#rows.has(row.key)) this.#rows.set(row.key, row);
      for (const dependency of row.dependencies ?? []) {
        const dependents = this.#dependents.get(dependency) ?? new Set<string>();
        this.#dependents.set(dependency, dependents.add(row.key));
      }
    }
  }

  /** Returns the title of a permission, or undefined for a dependency that no feature declares. */
  titleOf(key: string): string | undefined {
    return this.#rows.get(key)?.title;
  }

  /** Returns all direct and indirect dependencies of a permission. Each comes after its own dependencies. */
  dependenciesOf(key: string): string[] {
    const visited = new Set<string>();
    const found = new Set<string>();
    const visit = (current: string) => {
      if (visited.has(current)) return;
      visited.add(current);
      const dependencies = this.#rows.get(current)?.dependencies ?? [];
      dependencies.forEach(visit);
      for (const dependency of dependencies) found.add(dependency);
    };
    visit(key);
    return [...found];
  }

  /** Returns all permissions that directly or indirectly depend on a permission. */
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
    // a permission depends on itself if the dependencies form a circle
    found.delete(key);
    return found;
  }
}

let loadedCatalogue: Catalogue;
export const catalogue = () => loadedCatalogue;

/** Loads the permissions, after all features have registered. `waitUntilReady` calls it before the page of a role renders. */
export const ready = loadOnce(async () => {
  const blocks = (registry.modules?.roles?.permissions ?? []).map(async (block) =>
    "load" in block ? { title: block.title, list: await block.load() } : block,
  );
  loadedCatalogue = new Catalogue(await Promise.all(blocks));
});
