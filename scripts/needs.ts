import type { Rolldown } from "vite";

export type InfoOf = (id: string) => Rolldown.ModuleInfo | null;
type Link = { to: string; isPassedOn: boolean; names: string };
const statement = /^\s*(import|export)\b([^"'();:=]*?)(?:\bfrom\s*)?["']([^"']+)["']/gm;
/** Modules that the bundler adds for dynamic imports. */
export const byBundler = /^\0(vite\/preload-helper|rolldown)/;
/** Parses "a, b as c". */
const namesIn = (text: string) => [...text.matchAll(/([\w$]+)(?:\s+as\s+([\w$]+))?/g)].map(([, own = "", given = own]) => ({ own, given }));

/**
 * Returns a function for the dependencies of modules. Files that only re-export, such as a feature's `public.ts`, are replaced by the
 * modules that are actually used.
 */
export function readNeeds(infoOf: InfoOf) {
  const links = new Map<string, Link[]>();
  function linksOf(id: string): Link[] {
    const { code, importedIds = [] } = infoOf(id) ?? {};
    const ids = importedIds.filter((imported) => !byBundler.test(imported));
    const found = [...(code ?? "").matchAll(statement)];
    const sources = [...new Set(found.map(([, , , source]) => source))];
    // Other file types are included completely.
    if (sources.length !== ids.length) return ids.map((to) => ({ to, isPassedOn: false, names: "*" }));
    return found.map(([, kind, names = "", source]) => ({ to: ids[sources.indexOf(source)]!, isPassedOn: kind === "export", names }));
  }
  const read = (id: string) => links.get(id) ?? links.set(id, linksOf(id)).get(id)!;
  const isIdle = (id: string) => infoOf(id)?.moduleSideEffects === false;

  /** Returns the module that defines an export. */
  function homeOf(id: string, name: string): string {
    if (!isIdle(id)) return id;
    for (const { to, isPassedOn, names } of read(id)) {
      if (!isPassedOn) continue;
      const isAll = names.trim() === "*" && infoOf(to)?.exports.includes(name);
      const passed = isAll ? name : namesIn(names).find(({ given }) => given === name)?.own;
      if (passed) return homeOf(to, passed);
    }
    return id;
  }
  function needsOf(id: string, isWhole: boolean): string[] {
    return read(id).flatMap(({ to, isPassedOn, names }) => {
      if (isPassedOn && !isWhole) return isIdle(to) ? [] : [to];
      if (names.includes("*")) return [to, ...needsOf(to, true)];
      if (!names.trim()) return isIdle(to) ? [] : [to];
      const [, main, others = ""] = /^\s*([\w$]*)(.*)/s.exec(names)!;
      return [...(main ? [homeOf(to, "default")] : []), ...namesIn(others).map(({ own }) => homeOf(to, own))];
    });
  }
  const known = [new Map<string, string[]>(), new Map<string, string[]>()] as const;
  /** Returns the direct dependencies of a module. For entry modules, all exports count. */
  return (id: string, isWhole: boolean) => {
    const held = known[isWhole ? 1 : 0];
    return held.get(id) ?? held.set(id, [...new Set(needsOf(id, isWhole))]).get(id)!;
  };
}
