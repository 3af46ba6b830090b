import type { Rolldown } from "vite";

export type InfoOf = (id: string) => Rolldown.ModuleInfo | null;
type Import = { to: string; isReExport: boolean; names: string };
/** Matches imports and re-exports, such as `import a, { b as c } from "./d.ts"`. */
const statement = /^\s*(import|export)\b([^"'();:=]*?)(?:\bfrom\s*)?["']([^"']+)["']/gm;
/** Modules that the bundler adds for dynamic imports. */
export const byBundler = /^\0(vite\/preload-helper|rolldown)/;
/** Returns each imported name and its alias, from "a, b as c". */
const namesIn = (text: string) =>
  [...text.matchAll(/([\w$]+)(?:\s+as\s+([\w$]+))?/g)].map(([, name = "", alias = name]) => ({ name, alias }));

/**
 * Returns a function for the dependencies of modules. Files that only re-export, such as a feature's `public.ts`, are replaced by the
 * modules that are actually used.
 */
export function createDependencyFinder(infoOf: InfoOf) {
  const importCache = new Map<string, Import[]>();
  function parseImports(id: string): Import[] {
    const { code, importedIds = [] } = infoOf(id) ?? {};
    const ids = importedIds.filter((imported) => !byBundler.test(imported));
    const found = [...(code ?? "").matchAll(statement)];
    const sources = [...new Set(found.map(([, , , source]) => source))];
    // Statements in styles and other file types do not match the bundler's imports. Their imports count as used completely.
    if (sources.length !== ids.length) return ids.map((to) => ({ to, isReExport: false, names: "*" }));
    return found.map(([, kind, names = "", source]) => ({ to: ids[sources.indexOf(source)]!, isReExport: kind === "export", names }));
  }
  const importsOf = (id: string) => importCache.get(id) ?? importCache.set(id, parseImports(id)).get(id)!;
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
  function findDependencies(id: string, { includeReExports }: { includeReExports: boolean }): string[] {
    return importsOf(id).flatMap(({ to, isReExport, names }) => {
      const usesNoExport = !names.trim() || (isReExport && !includeReExports);
      if (usesNoExport) return hasNoSideEffects(to) ? [] : [to];
      if (names.includes("*")) return [to, ...findDependencies(to, { includeReExports: true })];
      // Separates "a" and "{ b, c }" in "a, { b, c }".
      const [, defaultImport, namedImports = ""] = /^\s*([\w$]*)(.*)/s.exec(names)!;
      const used = namesIn(namedImports).map(({ name }) => definingModule(to, name));
      return defaultImport ? [definingModule(to, "default"), ...used] : used;
    });
  }
  const [cache, cacheWithReExports] = [new Map<string, string[]>(), new Map<string, string[]>()];
  /** Returns the direct dependencies of a module. Modules that it only re-exports are left out unless `includeReExports` is set. */
  return (id: string, { includeReExports = false } = {}) => {
    const found = includeReExports ? cacheWithReExports : cache;
    return found.get(id) ?? found.set(id, [...new Set(findDependencies(id, { includeReExports }))]).get(id)!;
  };
}
