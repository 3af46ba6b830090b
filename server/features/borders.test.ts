import { globSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";

/** Returns which `public.ts` each feature imports. Tests and demo data can import everything. */
function readImports(): Map<string, Set<string>> {
  const imports = new Map<string, Set<string>>();
  for (const file of globSync("**/*.ts", { cwd: import.meta.dirname })) {
    if (/(^index|\.test|\.demo|testing)\.ts$/.test(file)) continue;
    const name = file.replace(/\.ts$/, "").split("/")[0]!;
    const text = readFileSync(join(import.meta.dirname, file), "utf8");
    const imported = [...text.matchAll(/from "[^"]*?(\w+)\/public\.ts"/g)].map((found) => found[1]!);
    imports.set(name, new Set([...(imports.get(name) ?? []), ...imported]));
  }
  return imports;
}

test("features import each other in one direction only", () => {
  const imports = readImports();
  expect(imports.get("profile")).toContain("users");
  // Removes features without dependencies or dependents until only cycles remain.
  for (let removable = [""]; removable.length > 0;) {
    const isImported = (name: string) => [...imports.values()].some((imported) => imported.has(name));
    removable = [...imports]
      .filter(([name, imported]) => !isImported(name) || ![...imported].some((other) => imports.has(other)))
      .map(([name]) => name);
    for (const name of removable) imports.delete(name);
  }
  expect(Object.fromEntries(imports)).toEqual({});
});
