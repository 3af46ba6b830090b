import type { Rolldown } from "vite";

export type InfoOf = (id: string) => Rolldown.ModuleInfo | null;
type Import = { to: string; isReExport: boolean; names: string };
const statement = /^\s*(import|export)\b([^"'();:=]*?)(?:\bfrom\s*)?["']([^"']+)["']/gm;
/** Modules that the bundler adds for dynamic imports. */
export const byBundler = /^\0(vite\/preload-helper|rolldown)/;
/** Parses "a, b as c". */
const namesIn = (text: string) =>
  [...text.matchAll(/([\w$]+)(?:\s+as\s+([\w$]+))?/g)].map(([, name = "", alias = name]) => ({ name, alias }));

/**
 * Returns a function for the dependencies of modules. Files that only re-export, such as a feature's `public.ts`, are replaced by the
 * modules that are actually used.
 */
export function createDependencyFinder(infoOf: InfoOf) {
  const links = new Map<string, Import[]>();
  function parseImports(id: string): Import[] {
    const { code, importedIds = [] } = infoOf(id) ?? {};
    const ids = importedIds.filter((imported) => !byBundler.test(imported));
    const found = [...(code ?? "").matchAll(statement)];
    const sources = [...new Set(found.map(([, , , source]) => source))];
    // Other file types are included completely.
    if (sources.length !== ids.length) return ids.map((to) => ({ to, isReExport: false, names: "*" }));
    return found.map(([, kind, names = "", source]) => ({ to: ids[sources.indexOf(source)]!, isReExport: kind === "export", names }));
  }
  const importsOf = (id: string) => links.get(id) ?? links.set(id, parseImports(id)).get(id)!;
  const hasNoSideEffects = (id: string) => infoOf(id)?.moduleSideEffects === false;

  /** Returns the module that defines an export. */
  function definingModule(id: string, name: string): string {
    if (!hasNoSideEffects(id)) return id;
    for (const { to, isReExport, names } of importsOf(id)) {
      if (!isReExport) continue;
      const includesAll = names.trim() === "*" && infoOf(to)?.exports.includes(name);
      const reExported = includesAll ? name : namesIn(names).find(({ alias }) => alias === name)?.name;
      if (reExported) return definingModule(to, reExported);
    }
    return id;
  }
  function findDependencies(id: string, usesAll: boolean): string[] {
    return importsOf(id).flatMap(({ to, isReExport, names }) => {
      if (isReExport && !usesAll) return hasNoSideEffects(to) ? [] : [to];
      if (names.includes("*")) return [to, ...findDependencies(to, true)];
      if (!names.trim()) return hasNoSideEffects(to) ? [] : [to];
      const [, main, others = ""] = /^\s*([\w$]*)(.*)/s.exec(names)!;
      return [...(main ? [definingModule(to, "default")] : []), ...namesIn(others).map(({ name }) => definingModule(to, name))];
    });
  }
  const caches = [new Map<string, string[]>(), new Map<string, string[]>()] as const;
  /** Returns the direct dependencies of a module. For entry modules, all exports count. */
  return (id: string, usesAll: boolean) => {
    const cache = caches[usesAll ? 1 : 0];
    return cache.get(id) ?? cache.set(id, [...new Set(findDependencies(id, usesAll))]).get(id)!;
  };
}
