import { globSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";

/** Returns the features whose `public.ts` each feature imports. Tests and demo data are left out, since they can import everything. */
function readImports(): Map<string, Set<string>> {
  const imports = new Map<string, Set<string>>();
  for (const file of globSync("**/*.ts", { cwd: import.meta.dirname })) {
    if (/(^index|\.test|\.demo|testing)\.ts$/.test(file)) continue;
    const name = file.replace(/\.ts$/, "").split("/")[0]!;
    const text = readFileSync(join(import.meta.dirname, file), "utf8");
    // Matches `from "../users/public.ts"`.
    const imported = [...text.matchAll(/from "[^"]*?(\w+)\/public\.ts"/g)].map((found) => found[1]!);
    imports.set(name, new Set([...(imports.get(name) ?? []), ...imported]));
  }
  return imports;
}

test("features import each other in one direction only", () => {
  const imports = readImports();
  // Checks that `readImports` finds imports at all.
  expect(imports.get("profile")).toContain("users");
  // Removes features that import no other or are not imported, until only cycles remain.
  const importsOthers = (name: string) => [...imports.get(name)!].some((other) => imports.has(other));
  const isImported = (name: string) => [...imports.values()].some((imported) => imported.has(name));
  let removable: string[];
  do {
    removable = [...imports.keys()].filter((name) => !importsOthers(name) || !isImported(name));
    for (const name of removable) imports.delete(name);
  } while (removable.length > 0);
  expect(Object.fromEntries(imports)).toEqual({});
});
