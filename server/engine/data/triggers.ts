import type { Database } from "./database.ts";

/** Creates triggers; `wanted` maps names to the text after CREATE TRIGGER. Returns whether any has changed. */
export function syncTriggers(database: Database, wanted: Record<string, string>): boolean {
  const sqlOf = (name: string) => `CREATE TRIGGER "${name}" ${wanted[name]}`;
  const present = (name: string) =>
    database.first<{ sql: string }>("SELECT sql FROM sqlite_schema WHERE type = 'trigger' AND name = ?", name)?.sql;
  const names = Object.keys(wanted);
  if (names.every((name) => present(name) === sqlOf(name))) return false;
  for (const name of names) {
    database.exec(`DROP TRIGGER IF EXISTS "${name}"`);
    database.exec(sqlOf(name));
  }
  return true;
}
