import { globSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";

/** Returns which `public.ts` each feature imports. Tests and demo data can import everything. */
function readUses(): Map<string, Set<string>> {
  const uses = new Map<string, Set<string>>();
  for (const file of globSync("**/*.ts", { cwd: import.meta.dirname })) {
    if (/(^index|\.test|\.demo|testing)\.ts$/.test(file)) continue;
    const name = file.replace(/\.ts$/, "").split("/")[0]!;
    const text = readFileSync(join(import.meta.dirname, file), "utf8");
    const used = [...text.matchAll(/from "[^"]*?(\w+)\/public\.ts"/g)].map((found) => found[1]!);
    uses.set(name, new Set([...(uses.get(name) ?? []), ...used]));
  }
  return uses;
}

test("features use each other in one direction only", () => {
  const uses = readUses();
  expect(uses.get("profile")).toContain("users");
  // Removes features without dependencies or dependents until only cycles remain.
  for (let free = [""]; free.length > 0;) {
    const isUsed = (name: string) => [...uses.values()].some((used) => used.has(name));
    free = [...uses].filter(([name, used]) => !isUsed(name) || ![...used].some((other) => uses.has(other))).map(([name]) => name);
    for (const name of free) uses.delete(name);
  }
  expect(Object.fromEntries(uses)).toEqual({});
});
